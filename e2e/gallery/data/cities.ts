/*
 * Builds the gallery's city records from one block of text, once, when the module loads. The text
 * is split into entries and each entry into a name and its pinyin; together with a number they
 * form a tuple, and the tuples are sorted by pinyin. hotCities then picks some of these same
 * records by name, so it has to come after cities.
 */
import type { CityRecord } from '@/common/city-picker/cities'

/**
 * Any whitespace separates two entries, so neither a name nor its pinyin may contain a space, and
 * the line breaks mean no more than spaces do. The breaks at both ends are trimmed, because an
 * empty entry would not match the pattern below. Pinyin has to be lowercase a to z, but need not
 * be unique: 泰州 and 台州 are both taizhou. Entries after the 400th are dropped.
 */
const names = `
北京beijing 天津tianjin 上海shanghai 重庆chongqing
石家庄shijiazhuang 唐山tangshan 秦皇岛qinhuangdao 邯郸handan 邢台xingtai 保定baoding 张家口zhangjiakou
承德chengde 沧州cangzhou 廊坊langfang 衡水hengshui 辛集xinji 定州dingzhou 遵化zunhua 迁安qianan 武安wuan
太原taiyuan 大同datong 阳泉yangquan 长治changzhi 晋城jincheng 朔州shuozhou 晋中jinzhong 运城yuncheng
忻州xinzhou 临汾linfen 吕梁lvliang 介休jiexiu 侯马houma
呼和浩特huhehaote 包头baotou 乌海wuhai 赤峰chifeng 通辽tongliao 鄂尔多斯eerduosi 呼伦贝尔hulunbeier
巴彦淖尔bayannaoer 乌兰察布wulanchabu 满洲里manzhouli 锡林浩特xilinhaote 二连浩特erlianhaote
沈阳shenyang 大连dalian 鞍山anshan 抚顺fushun 本溪benxi 丹东dandong 锦州jinzhou 营口yingkou 阜新fuxin
辽阳liaoyang 盘锦panjin 铁岭tieling 朝阳chaoyang 葫芦岛huludao 瓦房店wafangdian 庄河zhuanghe 海城haicheng
长春changchun 吉林jilin 四平siping 辽源liaoyuan 通化tonghua 白山baishan 松原songyuan 白城baicheng
延吉yanji 珲春hunchun 梅河口meihekou 公主岭gongzhuling
哈尔滨haerbin 齐齐哈尔qiqihaer 鸡西jixi 鹤岗hegang 双鸭山shuangyashan 大庆daqing 伊春yichun 佳木斯jiamusi
七台河qitaihe 牡丹江mudanjiang 黑河heihe 绥化suihua 绥芬河suifenhe 尚志shangzhi
南京nanjing 无锡wuxi 徐州xuzhou 常州changzhou 苏州suzhou 南通nantong 连云港lianyungang 淮安huaian
盐城yancheng 扬州yangzhou 镇江zhenjiang 泰州taizhou 宿迁suqian 昆山kunshan 江阴jiangyin 张家港zhangjiagang
常熟changshu 太仓taicang 宜兴yixing 丹阳danyang 如皋rugao 启东qidong 靖江jingjiang 溧阳liyang
杭州hangzhou 宁波ningbo 温州wenzhou 嘉兴jiaxing 湖州huzhou 绍兴shaoxing 金华jinhua 衢州quzhou 舟山zhoushan
台州taizhou 丽水lishui 义乌yiwu 余姚yuyao 慈溪cixi 诸暨zhuji 乐清yueqing 瑞安ruian 海宁haining 桐乡tongxiang
合肥hefei 芜湖wuhu 蚌埠bengbu 淮南huainan 马鞍山maanshan 淮北huaibei 铜陵tongling 安庆anqing 黄山huangshan
滁州chuzhou 阜阳fuyang 宿州suzhou 六安luan 亳州bozhou 池州chizhou 宣城xuancheng 桐城tongcheng 天长tianchang
福州fuzhou 厦门xiamen 莆田putian 三明sanming 泉州quanzhou 漳州zhangzhou 南平nanping 龙岩longyan 宁德ningde
晋江jinjiang 石狮shishi 南安nanan 福清fuqing 武夷山wuyishan
南昌nanchang 景德镇jingdezhen 萍乡pingxiang 九江jiujiang 新余xinyu 鹰潭yingtan 赣州ganzhou 吉安jian
宜春yichun 抚州fuzhou 上饶shangrao 瑞金ruijin 井冈山jinggangshan
济南jinan 青岛qingdao 淄博zibo 枣庄zaozhuang 东营dongying 烟台yantai 潍坊weifang 济宁jining 泰安taian
威海weihai 日照rizhao 临沂linyi 德州dezhou 聊城liaocheng 滨州binzhou 菏泽heze 曲阜qufu 胶州jiaozhou
即墨jimo 寿光shouguang 滕州tengzhou 龙口longkou 莱阳laiyang
郑州zhengzhou 开封kaifeng 洛阳luoyang 平顶山pingdingshan 安阳anyang 鹤壁hebi 新乡xinxiang 焦作jiaozuo
濮阳puyang 许昌xuchang 漯河luohe 三门峡sanmenxia 南阳nanyang 商丘shangqiu 信阳xinyang 周口zhoukou
驻马店zhumadian 济源jiyuan 巩义gongyi 新郑xinzheng 禹州yuzhou 永城yongcheng
武汉wuhan 黄石huangshi 十堰shiyan 宜昌yichang 襄阳xiangyang 鄂州ezhou 荆门jingmen 孝感xiaogan 荆州jingzhou
黄冈huanggang 咸宁xianning 随州suizhou 恩施enshi 仙桃xiantao 潜江qianjiang 天门tianmen 枣阳zaoyang
长沙changsha 株洲zhuzhou 湘潭xiangtan 衡阳hengyang 邵阳shaoyang 岳阳yueyang 常德changde 张家界zhangjiajie
益阳yiyang 郴州chenzhou 永州yongzhou 怀化huaihua 娄底loudi 吉首jishou 浏阳liuyang 醴陵liling
广州guangzhou 韶关shaoguan 深圳shenzhen 珠海zhuhai 汕头shantou 佛山foshan 江门jiangmen 湛江zhanjiang
茂名maoming 肇庆zhaoqing 惠州huizhou 梅州meizhou 汕尾shanwei 河源heyuan 阳江yangjiang 清远qingyuan
东莞dongguan 中山zhongshan 潮州chaozhou 揭阳jieyang 云浮yunfu 台山taishan 开平kaiping 普宁puning
南宁nanning 柳州liuzhou 桂林guilin 梧州wuzhou 北海beihai 防城港fangchenggang 钦州qinzhou 贵港guigang
玉林yulin 百色baise 贺州hezhou 河池hechi 来宾laibin 崇左chongzuo 北流beiliu
海口haikou 三亚sanya 三沙sansha 儋州danzhou 琼海qionghai 文昌wenchang 万宁wanning
成都chengdu 自贡zigong 攀枝花panzhihua 泸州luzhou 德阳deyang 绵阳mianyang 广元guangyuan 遂宁suining
内江neijiang 乐山leshan 南充nanchong 眉山meishan 宜宾yibin 广安guangan 达州dazhou 雅安yaan 巴中bazhong
资阳ziyang 西昌xichang 都江堰dujiangyan 峨眉山emeishan 江油jiangyou 阆中langzhong
贵阳guiyang 六盘水liupanshui 遵义zunyi 安顺anshun 毕节bijie 铜仁tongren 凯里kaili 都匀duyun 兴义xingyi
昆明kunming 曲靖qujing 玉溪yuxi 保山baoshan 昭通zhaotong 丽江lijiang 普洱puer 临沧lincang 大理dali
景洪jinghong 楚雄chuxiong 蒙自mengzi 个旧gejiu 芒市mangshi 瑞丽ruili
拉萨lasa 日喀则rikaze 昌都changdu 林芝linzhi 山南shannan 那曲naqu
西安xian 铜川tongchuan 宝鸡baoji 咸阳xianyang 渭南weinan 延安yanan 汉中hanzhong 榆林yulin 安康ankang
商洛shangluo 韩城hancheng 神木shenmu
兰州lanzhou 嘉峪关jiayuguan 金昌jinchang 白银baiyin 天水tianshui 武威wuwei 张掖zhangye 平凉pingliang
酒泉jiuquan 庆阳qingyang 定西dingxi 陇南longnan 敦煌dunhuang
西宁xining 海东haidong 格尔木geermu 德令哈delingha 玉树yushu
银川yinchuan 石嘴山shizuishan 吴忠wuzhong 固原guyuan 中卫zhongwei 灵武lingwu
乌鲁木齐wulumuqi 克拉玛依kelamayi 吐鲁番tulufan 哈密hami 石河子shihezi 喀什kashi 阿克苏akesu 库尔勒kuerle
伊宁yining 昌吉changji 和田hetian 阿勒泰aletai 塔城tacheng 博乐bole
`

/** Cities as the store service lists them: the section key is the capital letter that the pinyin begins with. */
export const cities: CityRecord[] = names
  .trim()
  .split(/\s+/)
  .slice(0, 400)
  .map((entry, position): [number, string, string] => {
    // '北京beijing' gives '北京' and 'beijing': the name takes as little as it can, and letters must
    // then reach to the end. An entry that does not match leaves pinyin undefined, and the next
    // line throws while the module loads.
    const [, name, pinyin] = /^(\D+?)([a-z]+)$/.exec(entry) ?? []
    // The number comes from the place in the text, before sorting: 北京 is 1000, 天津 1001, 上海 1002.
    // An entry inserted in the middle therefore shifts the numbers of those behind it, while one
    // added at the end does not. With the first letter capitalised, sorting by this field keeps
    // the cities of one section together.
    return [1000 + position, name, pinyin[0].toUpperCase() + pinyin.slice(1)]
  })
  .sort(([, , one], [, , other]) => (one < other ? -1 : 1))

/**
 * Keeps the order written here instead of the pinyin order. Each name must be spelled as in the
 * text and stand among its first 400 entries: the cast lets an undefined from find pass the type
 * check.
 */
export const hotCities = ['北京', '上海', '广州', '深圳', '杭州', '成都', '武汉'].map(
  (name) => cities.find((city) => city[1] === name) as CityRecord,
)
