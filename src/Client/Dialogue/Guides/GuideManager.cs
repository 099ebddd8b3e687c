using Ardo.Assets;
using Ardo.Auto;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_quest;

namespace Ardo.Dialogue;

/// <summary>Shows the control lessons that the server starts, and tells the server when the player has used the control.</summary>
public sealed class GuideManager : AutoSingletonMB<GuideManager>, IZoneEntry, IReconnected, IDestroyable
{
    const string GUIDE = "bundle/ui/tutorial/ui_guide_controls", PET_PLAY = "pet_playing";
    const int OPEN_MENU = 77906;

    UITutorialInGameGuide? m_guide;
    DisplayUIType_e m_requestGuideType;
    bool m_bQuest;

    /// <summary>Controls that the player used before their lesson; these lessons are skipped.</summary>
    readonly HashSet<ControlLesson> m_known = [];

    /// <summary>The names of all lessons about controls.</summary>
    public static IEnumerable<string> Lessons => ControlLesson.All.Keys;

    /// <summary>Whether a control lesson of a guide quest is being shown.</summary>
    public bool IsGuide => m_bQuest && m_guide.Live() is not null;

    /// <summary>Whether the player is being shown how to dodge.</summary>
    public bool IsDodgeGuide => m_guide.Live()?.IsAboutDodge == true;

    /// <summary>Sets the menu that the next guide from the server will be about.</summary>
    public void SetRequestGuide(DisplayUIType_e type) => m_requestGuideType = type;

    public void Receive_Guide(sn_guide notice)
    {
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);
        if (notice.__isset.guide_quest_start && notice.Guide_quest_start) m_bQuest = true;
        if (notice.__isset.guide_quest_end && notice.Guide_quest_end) DestroyInGameGuide();
        if (notice.__isset.tutorial_guide) Show(notice.Tutorial_guide ?? "");
    }

    /// <summary>Called when the player uses a key or controller button. Remembers the control, so that its lesson is skipped.</summary>
    public void OnCommand(int button)
    {
        foreach (ControlLesson step in ControlLesson.All.Values)
            if (step.IsPlain && step.Button == button && !m_known.Contains(step) && step.IsAvailable) m_known.Add(step);
    }

    /// <summary>Ends the current lesson, because lessons don't continue in another zone.</summary>
    void IZoneEntry.OnZoneEnter() => DestroyInGameGuide();

    void IReconnected.OnReconnectComplete() => DestroyInGameGuide();

    public void Destroy() => DestroyInGameGuide();

    /// <summary>Ends the current lesson. After a lost connection the server starts the lesson again.</summary>
    public void DestroyInGameGuide()
    {
        (m_bQuest, m_requestGuideType) = (false, 0);
        m_guide.Live()?.Node.Destroy();
        m_guide = null;
    }

    protected override void Update()
    {
        // Auto play would use the control for the player, so it pauses during a lesson.
        if (IsGuide && AutoPlayManager.Instance.IsAuto) AutoPlayManager.Instance.WaitForPlayer(static () => !Instance.IsGuide);
    }

    void Show(string step)
    {
        if (step == PET_PLAY && UIManager.Instance is { } ui)
        {
            ui.Open(eUI_TYPE.TutorialGuide_PetPlaying, default(UIEmptyParam));
            return;
        }
        // The player has used this control already, so the lesson is skipped.
        if (ControlLesson.All.TryGetValue(step, out ControlLesson? control) && m_known.Contains(control))
        {
            m_guide.Live()?.ShowGuide("", static () => { });
            SendLearned();
            return;
        }
        if (m_guide.Live() is not null || step.Length > 0) Make()?.ShowGuide(step, SendLearned);
    }

    /// <summary>Points at the menu button of a feature until the player presses it. A lesson from the server goes first.</summary>
    public void PointAtMenu(DisplayUIType_e menu)
    {
        if (m_guide.Live() is not { IsBusy: true }) Make()?.ShowGuide(new ControlLesson(OPEN_MENU, ControlLesson.MENU, "", Menu: menu), static () => { });
    }

    /// <summary>Returns the object that shows the lessons, and creates it if there is none.</summary>
    UITutorialInGameGuide? Make()
    {
        if (m_guide.Live() is { } known) return known;
        if (UIManager.Instance is not { } windows || RuntimeObjectManager.Instance?.Instantiate<Node>(GUIDE, usePatch: true) is not { } made) return null;
        made.SetParent(windows.UIRepository2D.Node, keepWorld: false);
        return m_guide = made.Get<UITutorialInGameGuide>();
    }

    /// <summary>Tells the server that the player has learned the control.</summary>
    static void SendLearned() => NetworkManager.Instance?.cn_guide_input(spawn_ani_completed: false, skip_guide: false, pet_completed: false,
        cutscene3_end: false);
}
