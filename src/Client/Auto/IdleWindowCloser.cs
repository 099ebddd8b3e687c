using Ardo.Dialogue;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Closes windows that were left open, because they would stop automatic play.</summary>
sealed class IdleWindowCloser
{
    /// <summary>Seconds without input after which nobody can be reading any more. Windows that the player has opened are then closed, too.</summary>
    public const float PLAYER_WINDOW_SECONDS = 300;

    /// <summary>
    /// Seconds without input after which other windows are closed and the plan goes on without the player. He may still be there and read, so whatever depends
    /// on this limit has to leave him enough time for that.
    /// </summary>
    public const float LEFT_TIME = 45;

    /// <summary>Seconds without input after which questions are closed.</summary>
    const float ASKED_TIME = 12;

    /// <summary>A window that opens within this many seconds after an input counts as opened by the player.</summary>
    const float JUST_NOW = 0.5f;

    /// <summary>Windows that automatic play handles itself. They don't count as an activity of the player.</summary>
    static readonly eUI_TYPE[] s_Own = [eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog, eUI_TYPE.QuestReward, eUI_TYPE.QuestMainAsk, eUI_TYPE.SleepMode];

    /// <summary>
    /// While one of these windows is open, no window is closed. These windows have a time limit of their own, and closing some of them would be an answer to
    /// another player.
    /// </summary>
    static readonly eUI_TYPE[] s_Lasting =
    [
        eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog, eUI_TYPE.DungeonReady, eUI_TYPE.CutSceneSkip, eUI_TYPE.Movie, eUI_TYPE.MediaPlayerSkip,
        eUI_TYPE.RequestMsgBox, eUI_TYPE.FieldPvpRequest, eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse, eUI_TYPE.MatingPet, eUI_TYPE.DungeonMatching,
    ];

    /// <summary>Pop-ups that stay open as long as a menu, because they take long to read.</summary>
    static readonly eUI_TYPE[] s_Long = [eUI_TYPE.GuideGrowUp, eUI_TYPE.QuestEvent, eUI_TYPE.TutorialGuide, eUI_TYPE.SleepModeItem];

    float m_fLeft;

    /// <summary>Whether the player has opened or used the open windows. Windows that the game has opened don't count as his before he uses them.</summary>
    bool m_areHis;

    /// <summary>Seconds since the last input of the player.</summary>
    public static float SecondsAway => InputManager.Instance?.SecondsIdle ?? 0;

    /// <summary>Whether there was no input for so long that open windows and dialogues don't wait for the player any longer.</summary>
    public bool AreLeft => SecondsAway > (m_areHis ? PLAYER_WINDOW_SECONDS : LEFT_TIME);

    public static bool IsTouched => SecondsAway < JUST_NOW;

    /// <summary>Whether there was no input for so long that the player can't even be reading.</summary>
    public static bool IsPlayerGone => SecondsAway > PLAYER_WINDOW_SECONDS;

    /// <summary>Whether the player is looking at a window, or typing.</summary>
    public static bool IsPlayerBusy => (PlayerAttention.IsWindowOpen || Input.Writing) && !Array.Exists(s_Own, IsOpen);

    /// <summary>Whether the open dialogue belongs to a quest, and wasn't started by the player talking to an NPC.</summary>
    public static bool IsQuestDialogOpen => IsOpen(eUI_TYPE.Dialog) && !IsOpen(eUI_TYPE.NpcQuestDialog)
        && QuestManager.Instance.GetQuestHandler.HasPendingDialog();

    /// <summary>Whether any menu, or the window with hints on how to make the character stronger, is open.</summary>
    public static bool IsHelpOpen => IsOpen(eUI_TYPE.GuideGrowUp) || UIManager.Instance?.IsOpenMenu() == true;

    public static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    /// <summary>Notes in each frame whether the open windows are the player's own.</summary>
    /// <param name="isSent">Whether the player has sent the character to somebody, whose window then counts as opened by the player.</param>
    public void Update(bool isSent = false) =>
        m_areHis = PlayerAttention.IsWindowOpen && (m_areHis || IsTouched || (isSent && SecondsAway < LEFT_TIME));

    /// <summary>
    /// Closes a window that was left open, without choosing an answer for the player. Returns whether a window was closed. Windows that the player has opened
    /// or used stay open longer.
    /// </summary>
    public bool CloseAbandoned()
    {
        if (UIManager.Instance is not { } ui) return false;
        bool menu = ui.IsOpenMenu(), open = (menu || ui.IsOpenPopup()) && !Array.Exists(s_Lasting, IsOpen);
        m_fLeft = open && SecondsAway > 0 ? m_fLeft + Clock.RealDelta : 0;
        if (m_fLeft < (m_areHis ? PLAYER_WINDOW_SECONDS : menu || Array.Exists(s_Long, IsOpen) ? LEFT_TIME : ASKED_TIME)) return false;
        m_fLeft = 0;
        UITutorialGuide? guide = ui.Get<UITutorialGuide>(eUI_TYPE.TutorialGuide);
        // The player can read the rest of the guide when he is back.
        guide?.Interrupt();
        if (menu) ui.UICloseAllMenu();
        else if (guide is not null) return true;
        // Closing the question keeps the story quest available, because giving no answer isn't a refusal.
        else if (IsOpen(eUI_TYPE.QuestMainAsk)) ui.Close(eUI_TYPE.QuestMainAsk);
        else if (ui.Get<MsgBoxUI>(eUI_TYPE.MsgBox) is { m_msgBoxItem: { p_btnType: not MsgBoxUI.eBTN_TYPE.OneButton } question }) question.Close();
        else ui.UIBackMenu();
        return true;
    }
}
