using System.Text.RegularExpressions;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Addresses of web pages in what others say. Nobody is led out of the game without having read where to.</summary>
static partial class ChatLink
{
    const int TITLE = 88641;
    const string MARK = "[FFB74F]", END = "[-]";

    public static string? Find(string words) => Address().Match(words) is { Success: true, Value: var address } ? address : null;

    /// <summary>Words that are ready to be shown, with their addresses marked.</summary>
    public static string Mark(string escaped) => Address().Replace(escaped, $"{MARK}$0{END}");

    public static void Ask(string address) =>
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), Label.Escape(address), () => Device.OpenPage(address));

    [GeneratedRegex(@"https?://[^\s\[\]]+", RegexOptions.IgnoreCase)]
    private static partial Regex Address();
}
