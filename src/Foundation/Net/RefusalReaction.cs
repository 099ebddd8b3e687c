using Ardo.Data;
using Ardo.Ui;
using result_code;

namespace Ardo.Net;

/// <summary>What a refusal does besides its message, or instead of it.</summary>
public sealed class RefusalReaction
{
    /// <summary>Without the message of its code.</summary>
    public bool Silent { get; init; }

    public bool Hide { get; init; }

    /// <summary>What was asked for has failed, and the message is taken like any other.</summary>
    public bool IsAnswer { get; init; }

    public eUI_TYPE[] Close { get; init; } = [];

    /// <summary>It only means something while this window is open.</summary>
    public eUI_TYPE OnlyWith { get; init; }

    public Action? Then { get; init; }

    /// <summary>Says it at the edge of the screen; a box would stand in the way.</summary>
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
