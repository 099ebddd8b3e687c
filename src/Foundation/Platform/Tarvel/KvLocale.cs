/*
 * Locale numbers that ServiceTarvel picks by language and Pim exchanges with the native library as
 * plain integers.
 */
namespace Ardo.Platform;

public enum KvLocale
{
    ZH_CN = 2,
    ZH_HK = 6,
    ID_ID = 7,
    JA_JP = 8,
    KO_KR = 9,
    ZH_MO = 12,
    TH_TH = 26,
    VI_VN = 27,
    EN_US = 114,
}
