using Ardo.Data;

namespace Ardo.Commerce;

/// <summary>Texts and colours that several pages of the auction house share.</summary>
public static class AuctionTexts
{
    const int DAYS = 52513, HOURS = 52514, MINUTES = 52515;

    public static readonly Color Soft = new(0.804f, 0.729f, 0.557f);

    /// <summary>Returns the remaining time of an offer as text; empty when it has ended.</summary>
    public static string Remaining(long end) => TimeManager.GetRemainTimeSpan(new DateTime(end)) switch
    {
        { TotalDays: >= 2 and var days } => LocalizeText.Translation(DAYS, (int)days),
        { TotalHours: >= 1 and var hours } => LocalizeText.Translation(HOURS, (int)hours),
        { TotalMinutes: > 0 and var minutes } => LocalizeText.Translation(MINUTES, (int)minutes + 1),
        _ => "",
    };
}
