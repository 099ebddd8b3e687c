using Ardo.Assets;
using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>What the back key means on all screens of the game, when no window has taken it.</summary>
static class HudBackKey
{
    /// <summary>What the player has opened on the screen closes; then he is asked whether he wants out of the run, or out of the game.</summary>
    public static eBACK_TYPE Back()
    {
        if (Close()) return eBACK_TYPE.FALSE;
        if (RunKind.Current is { } run) run.AskToLeave();
        else
            PatchMsgBoxUI.Show(LocalizeText.SystemTranslation(0), LocalizeText.SystemTranslation(1), App.Quit,
                () => UIManager.Instance?.Close(eUI_TYPE.MsgBox_Patch));
        return eBACK_TYPE.FALSE;
    }

    /// <summary>False when nothing is open.</summary>
    static bool Close() => InGameInfoUI.Current is { IsHide: false } hud && (hud.m_topInfo.OnOffToggle() || hud.m_bottomInfo.CloseOpen())
        || UIManager.Instance?.Node.GetAll<IHudPanel>(below: true).Exists(static panel => panel.Close()) == true;
}
