/*
 * Turns times, languages and chances into texts, and tells whether a dated item or event is valid
 * now. The current time comes from TimeManager, except for the time since a logout, which is
 * counted in ticks of ServerTime. Item and event dates both end up in IsNow. Words come from
 * LocalizeText by number, so the thresholds here and the numbers beside them have to be changed
 * together.
 */
using System.Globalization;
using System.Text.Json;
using Ardo.Data;
using event_meta;
using item_meta;

namespace Ardo.Core;

// Times, dates and languages as texts.
public static partial class CommonFunc
{
    const string RATE_LOWER_COLOR = "[EC4A4AFF]";
    /// <summary>
    /// Shared by GetStrRate and SetRateLabel, so that the warning colour covers exactly the two
    /// lowest words.
    /// </summary>
    const float RATE_LOWER = 0.4f;

    /// <summary>The next daily reset in the player's time, and the seconds until it.</summary>
    public static DateTime GetNextInitTime(out float remainTime)
    {
        DateTime now = TimeManager.Instance.GetCurrentTime(true);
        DateTime reset = now.Date.AddHours(ConfigManager.Instance.config.reset_hour);
        // At the very moment of the reset the next one is a day away. With reset hour 5, 03:00
        // gives 7200 seconds and 05:00 gives 86400.
        if (reset <= now) reset = reset.AddDays(1);
        remainTime = (float)Math.Ceiling((reset - now).TotalSeconds);
        // Adds the fraction of the current second, so that the result lies as many whole seconds
        // ahead as remainTime says. At 03:00:00.4 the 7199.6 seconds are rounded up to 7200, and
        // the result is 05:00:00.4.
        return reset.AddTicks(now.Ticks % TimeSpan.TicksPerSecond);
    }

    /// <summary>
    /// Negative once the end has passed. The end must be in the time that GetCurrentTime(false)
    /// gives, whereas IsNow compares with GetCurrentTime(true).
    /// </summary>
    public static TimeSpan GetRemainTimeSpan(DateTime dtEnd) => dtEnd - TimeManager.Instance.GetCurrentTime(false);

    /// <summary>A remaining time in its two greatest units.</summary>
    public static string GetDefaultTimeText(TimeSpan ts) => ts switch
    {
        { Days: > 0 } => LocalizeText.Translation(23534, ts.Days),
        { Hours: > 0 } => LocalizeText.Translation(23533, ts.Hours, ts.Minutes.ToString("D2")),
        { Minutes: > 0 } => LocalizeText.Translation(23532, ts.Minutes.ToString("D2"), ts.Seconds.ToString("D2")),
        _ => LocalizeText.Translation(23531, ts.Seconds.ToString("D2")),
    };

    /// <summary>"Online", or how long ago a player left.</summary>
    public static string GetConnectTimeText(bool isConnect, long lastLogoutDate, ServerTime? serverTime = null)
    {
        if (isConnect) return LocalizeText.Translation(21017);
        long now = (serverTime ?? DataManager.Instance.Access<ServerTime>()).p_ServerTime;
        TimeSpan gone = TimeSpan.FromTicks(now - lastLogoutDate);
        // The casts cut off the rest: 119 minutes are 1 hour, and 1440 minutes are the first full
        // day. A logout later than the server's time falls under the first case.
        return gone.TotalMinutes switch
        {
            < 1 => LocalizeText.Translation(50518),
            < 60 => LocalizeText.Translation(50504, (int)gone.TotalMinutes),
            < 1440 => LocalizeText.Translation(50520, (int)gone.TotalHours),
            _ => LocalizeText.Translation(50521, (int)gone.TotalDays),
        };
    }

    /// <summary>
    /// The texts have consecutive numbers, so day 3 is 900977309. The range of the day is not
    /// checked.
    /// </summary>
    public static string GetDayOfWeekString(int dayOfWeek) => LocalizeText.Translation(900977306 + dayOfWeek);

    /// <summary>An item without both dates is always usable.</summary>
    public static bool IsUsableItem(item_data? itemMeta) =>
        itemMeta is { Start_date: var start, End_date: var end }
        && (string.IsNullOrEmpty(start) || string.IsNullOrEmpty(end) || IsNow(start, end));

    public static bool IsValidEvent(event_data? eventMeta) => eventMeta is not null && IsNow(eventMeta.Start_date, eventMeta.End_date);

    /// <summary>The protocol's number of a device language.</summary>
    public static ardo_msg_define.SystemLanguage GetLanguage(SystemLanguage systemLanguage)
    {
        // Matches the two enums by the member's name, so their numbers may differ but the spelling
        // may not.
        if (Enum.TryParse(systemLanguage.ToString(), out ardo_msg_define.SystemLanguage language)) return language;
        Debug.LogFormat("Error GetLanguage Parse {0}", systemLanguage);
        return ardo_msg_define.SystemLanguage.Unknown;
    }

    /// <summary>The text of a notice in the player's language, else the one for all; empty when it is no such notice.</summary>
    public static string GetCurLanguage(string strDesc)
    {
        List<NoticeText>? texts;
        try
        {
            texts = Json.Read<List<NoticeText>>(strDesc);
        }
        catch (JsonException)
        {
            return "";
        }
        // The last entry of a language wins if there are several. Entries whose Lang is not a
        // number are passed over.
        string Last(int language) => texts?.FindLast(text => int.TryParse(text.Lang, out int number) && number == language)?.Msg ?? "";
        return Last((int)LocalizeText.ms_Language) is { Length: > 0 } own ? own : Last((int)SystemLanguage.Unknown);
    }

    /// <summary>
    /// Takes a fraction and shows at most two decimals, always with a point: 0.5 becomes "50%".
    /// </summary>
    public static string GetExpFormat(float fExpRate) => string.Format(CultureInfo.InvariantCulture, "{0:0.##}%", fExpRate * 100);

    /// <summary>A word for a chance of success.</summary>
    public static string GetStrRate(float fRate) => LocalizeText.Translation(fRate switch
    {
        >= 0.8f => 50846,
        >= 0.6f => 50845,
        >= RATE_LOWER => 50844,
        >= 0.2f => 50843,
        _ => 50842,
    });

    public static void SetRateLabel(Label? lbRate, float fRate, bool useLowerColor)
    {
        if (lbRate.Live() is null) return;
        // The label's own colour goes into the tag and has to be read before the label is made
        // white below.
        string tag = useLowerColor && fRate < RATE_LOWER
            ? RATE_LOWER_COLOR : $"[{Convert.ToHexString(BitConverter.GetBytes(lbRate!.Color.ToRgba()))}]";
        lbRate!.Color = Color.White;
        lbRate.Text = tag + GetStrRate(fRate);
    }

    public static string GetStrTier(item_data? itemMeta) => itemMeta is null ? "" : GetStrTier(itemMeta.Level);

    /// <summary>Shows the level that is needed while the player's is lower.</summary>
    public static void SetLimitLevel(Label? uiLabel, int nNowLevel, int nLimitLevel)
    {
        if (uiLabel.Live() is null) return;
        bool show = nNowLevel < nLimitLevel;
        // The old text stays in the hidden label. A player at level 10 with limit 10 sees nothing,
        // at 9 he sees "Lv.10".
        if (show) uiLabel!.Text = $"Lv.{nLimitLevel}";
        uiLabel!.Node.Active = show;
    }

    /// <summary>
    /// Both ends belong to the period.
    /// </summary>
    static bool IsNow(string start, string end)
    {
        DateTime now = TimeManager.Instance.GetCurrentTime(true);
        return StringEx.GetDatetime(start) <= now && now <= StringEx.GetDatetime(end);
    }

    /// <summary>One language of a notice.</summary>
    sealed class NoticeText
    {
        /// <summary>
        /// Stays empty if the notice leaves it out, and GetCurLanguage then falls back to the text
        /// for all.
        /// </summary>
        public string Msg = "";
        public string Lang = "";
    }
}
