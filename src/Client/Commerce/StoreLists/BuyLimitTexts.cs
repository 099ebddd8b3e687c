using Ardo.Data;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>Texts about how many of a product can still be bought.</summary>
public static class BuyLimitTexts
{
    const int TERM = 900984149, DAY = 54256, WEEK = 54257, MONTH = 54258, EVER = 900974378, ACCOUNT = 51735, NO_LIMIT = -1;

    /// <summary>Returns a text that says how many of the product can still be bought; empty if there is no limit.</summary>
    public static string Of(storeproduct_data row, int left)
    {
        if (row.Buy_limit_type == BuyLimitType_e.term) return Term(row, left);
        if (left == NO_LIMIT) return "";
        return (row.Buy_limit_type, row.Buy_limit_owner_type) switch
        {
            (0 or BuyLimitType_e._END, _) or (_, BuyLimitOwnerType_e.guild) => "",
            (_, BuyLimitOwnerType_e.account) => LocalizeText.Translation(ACCOUNT, left, row.Buy_limit_count),
            (BuyLimitType_e.day, _) => Each(DAY),
            (BuyLimitType_e.week, _) => Each(WEEK),
            (BuyLimitType_e.month, _) => Each(MONTH),
            _ => LocalizeText.Translation(EVER, left, row.Buy_limit_count),
        };

        string Each(int period) => $"{LocalizeText.Translation(period)} {left}/{row.Buy_limit_count}";
    }

    /// <summary>Returns the remaining days of a pass.</summary>
    static string Term(storeproduct_data row, int left)
    {
        DateTime end = DataManager.Instance.Access<Store>().GetPeriodItemEndDate(row.Meta_id);
        int days = end == DateTime.MaxValue ? -1 : (int)(end - TimeManager.Instance.GetCurrentTime(isLocalTime: true)).TotalDays;
        return days < 0 || left == NO_LIMIT ? "" : LocalizeText.Translation(TERM, days);
    }
}
