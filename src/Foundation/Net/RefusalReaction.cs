using Ardo.Data;
using Ardo.Ui;
using result_code;

namespace Ardo.Net;

/// <summary>What the client does when the server refuses a request, in addition to showing the code's message or instead of it.</summary>
public sealed class RefusalReaction
{
    /// <summary>Whether the code's message isn't shown.</summary>
    public bool Silent { get; init; }

    public bool Hide { get; init; }

    /// <summary>Whether the refusal is also passed to the handler for the successful answer.</summary>
    public bool IsAnswer { get; init; }

    public eUI_TYPE[] Close { get; init; } = [];

    /// <summary>Reacts only while this window is open; _BEGIN for always.</summary>
    public eUI_TYPE OnlyWith { get; init; }

    public Action? Then { get; init; }

    /// <summary>Shows the message as a short notice instead of a message box, which would interrupt the player.</summary>
    public static RefusalReaction Line(ResultCode_e code, Action? then = null) => Line((int)code, then);

    public static RefusalReaction Line(int text, Action? then = null) => new()
    {
        Silent = true,
        Hide = true,
        Then = () =>
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
            then?.Invoke();
        },
    };
}
