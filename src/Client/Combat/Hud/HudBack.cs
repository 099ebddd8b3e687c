using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>The back key on the screens of the game: whoever asks is answered, and what is open closes, before it means leaving.</summary>
static class HudBack
{
    /// <summary>What stands beside the game, not among its windows, and is answered by the back key all the same.</summary>
    static readonly eUI_TYPE[] s_Beside =
        [eUI_TYPE.RequestMsgBox, eUI_TYPE.FieldPvpRequest, eUI_TYPE.UserChoiceMenu, eUI_TYPE.UserChoiceMulti, eUI_TYPE.DungeonMatching];

    /// <summary>Goes back from the first question; false when there is none.</summary>
    public static bool Answer()
    {
        if (UIManager.Instance is not { } ui || s_Beside.Where(ui.IsOpenUI).Select(ui.GetOpenWindow).FirstOrDefault() is not { } question) return false;
        question.Back();
        return true;
    }

    /// <summary>Closes what the player has opened on the screen; false when nothing is.</summary>
    public static bool Close() => UIManager.Instance?.Node.GetAll<IHudPanel>(below: true).Exists(static panel => panel.Close()) == true;
}
