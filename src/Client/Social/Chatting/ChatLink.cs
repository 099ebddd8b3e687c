using System.Text.RegularExpressions;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Finds web links in chat lines. A page opens only after the player has seen and confirmed its address.</summary>
static partial class ChatLink
{
    const int TITLE = 88641;
    const string MARK = "[FFB74F]", END = "[-]";

    public static string? Find(string words) => Address().Match(words) is { Success: true, Value: var address } ? address : null;

    /// <summary>
    /// Returns the web link in a chat line on which the player has clicked, or the first one for a click by key; null if there is none. The label may show
    /// forbidden words as asterisks, so the address is taken from the original words.
    /// </summary>
    public static string? Touched(Label label, string words)
    {
        if (UiCamera.Touch is not { } touch) return Find(words);
        int letter = label.CharacterAt(touch.On(label.Node));
        int link = Address().Matches(label.Text).ToList().FindIndex(shown => shown.Index <= letter && letter < shown.Index + shown.Length);
        return link < 0 ? null : Address().Matches(words).ElementAtOrDefault(link)?.Value;
    }

    /// <summary>Colours the links in a text that is already escaped.</summary>
    public static string Mark(string escaped) => Address().Replace(escaped, $"{MARK}$0{END}");

    public static void Ask(string address) =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), Label.Escape(address), () => Device.OpenPage(address));

    [GeneratedRegex(@"https?://[^\s\[\]]+", RegexOptions.IgnoreCase)]
    private static partial Regex Address();
}
