using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>What lies before the player, and since when he has touched nothing. What he has left open is closed for him.</summary>
sealed class IdleWindowCloser
{
    /// <summary>Seconds after which what the player has touched is his no longer.</summary>
    public const float HIS_TIME = 300;

    /// <summary>Seconds after which a window that nobody touches is closed, and a question that came unasked.</summary>
    const float LEFT_TIME = 45, ASKED_TIME = 12;

    /// <summary>Whatever opens this soon after a touch or a key was opened by the player.</summary>
    const float JUST_NOW = 0.5f;

    /// <summary>These turn their own pages, or end by themselves.</summary>
    static readonly eUI_TYPE[] s_Own = [eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog, eUI_TYPE.QuestReward, eUI_TYPE.QuestMainAsk, eUI_TYPE.SleepMode];

    /// <summary>While these are there, nothing is closed: they have a time of their own, and going back would be an answer to whoever asks there.</summary>
    static readonly eUI_TYPE[] s_Lasting =
    [
        eUI_TYPE.Dialog, eUI_TYPE.NpcQuestDialog, eUI_TYPE.DungeonReady, eUI_TYPE.CutSceneSkip, eUI_TYPE.Movie, eUI_TYPE.RequestMsgBox,
        eUI_TYPE.FieldPvpRequest, eUI_TYPE.PlayPetRequest, eUI_TYPE.PlayPetResponse, eUI_TYPE.MatingPet, eUI_TYPE.DungeonMatching,
    ];

    float m_fLeft;

    /// <summary>Since the player has touched anything.</summary>
    public float SecondsAway { get; private set; }

    public bool IsTouched => SecondsAway < JUST_NOW;

    /// <summary>The player looks at something, or writes.</summary>
    public static bool IsPlayerBusy => UIManager.Instance is { } ui && (ui.IsOpenMenu() || ui.IsOpenPopup() || Input.Writing)
        && !Array.Exists(s_Own, IsOpen);

    /// <summary>Somebody says something for the sake of a quest, whom the player hasn't spoken to himself.</summary>
    public static bool IsQuestDialogOpen => IsOpen(eUI_TYPE.Dialog) && !IsOpen(eUI_TYPE.NpcQuestDialog)
        && QuestManager.Instance.GetQuestHandler.HasPendingDialog();

    /// <summary>Something is shown, said or loaded.</summary>
    public static bool IsGameBusy => UIManager.Instance is not { } ui || ui.IsOpenMenu() || ui.IsOpenPopup() || IsOpen(eUI_TYPE.Dialog)
        || IsOpen(eUI_TYPE.NpcQuestDialog) || IsOpen(eUI_TYPE.QuestReward) || IsOpen(eUI_TYPE.FadeScreen)
        || CameraHandler.Instance is { IsNpcTalkState: true } or { isPlayCutScene: true }
        || GameManager.Instance is { p_LoadedState: not GameManager.LOAD_STATE.LOAD_COMPLETE }
        || QuestManager.Instance.GetQuestHandler.HasPendingDialog();

    /// <summary>The player has asked what would make the character stronger, and looks at it.</summary>
    public static bool IsHelpOpen => IsOpen(eUI_TYPE.GuideGrowUp) || UIManager.Instance?.IsOpenMenu() == true;

    public static bool IsOpen(eUI_TYPE window) => UIManager.Instance?.IsOpenUI(window) == true;

    /// <summary>One frame.</summary>
    public void Update() => SecondsAway = Input.Touches.Count > 0 || Input.AnyKey ? 0 : SecondsAway + Clock.RealDelta;

    /// <summary>
    /// A window that nobody touches any more would hold everything up: whether it has been closed. That answers nothing in the player's name. Talks turn
    /// their own pages, and whoever waits for an answer says how long.
    /// </summary>
    public bool CloseAbandoned(bool areHis)
    {
        if (UIManager.Instance is not { } ui) return false;
        bool menu = ui.IsOpenMenu(), open = (menu || ui.IsOpenPopup()) && !Array.Exists(s_Lasting, IsOpen);
        m_fLeft = open && SecondsAway > 0 ? m_fLeft + Clock.RealDelta : 0;
        if (m_fLeft < (areHis ? HIS_TIME : menu || IsOpen(eUI_TYPE.GuideGrowUp) ? LEFT_TIME : ASKED_TIME)) return false;
        m_fLeft = 0;
        if (menu) ui.UICloseAllMenu();
        // Who says nothing to a question hasn't said no.
        else if (IsOpen(eUI_TYPE.QuestMainAsk)) ui.Close(eUI_TYPE.QuestMainAsk);
        else if (ui.Get<MsgBoxUI>(eUI_TYPE.MsgBox) is { m_msgBoxItem: { p_btnType: not MsgBoxUI.eBTN_TYPE.OneButton } question }) question.Close();
        else ui.UIBackMenu();
        return true;
    }
}
