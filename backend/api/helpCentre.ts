const answers = [
  ['外送多久能送到？', '预计送达时间以下单页面为准，用餐高峰或恶劣天气时可能稍有延迟。'],
  ['可以预约吗？', '可以。在菜单页顶部点击时间，选择希望送达或取餐的时间即可。'],
  ['餐品显示“补货中”怎么办？', '该餐品在当前餐厅暂时售罄，您可以查看有货餐厅，或选择其他餐品。'],
  ['优惠券怎么使用？', '登录后在菜单页底部打开优惠，选择可用的优惠券，结算时自动抵扣。'],
  ['餐品有问题怎么办？', '请在订单详情页联系餐厅，我们会尽快为您处理。'],
]

/** The web page behind the last row of the menu. */
export const helpCentre = `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>帮助中心</title>
<style>
  body { margin: 0; padding: 4px 16px; font: 14px/1.6 system-ui, sans-serif; color: #666; background: #fff }
  h2 { margin: 16px 0 4px; font-size: 15px; color: #222 }
  p { margin: 0; padding-bottom: 16px; border-bottom: 1px solid #eee }
</style>
${answers.map(([question, answer]) => `<h2>${question}</h2><p>${answer}</p>`).join('\n')}
</html>`
