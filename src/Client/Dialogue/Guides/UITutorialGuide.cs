using System.Globalization;
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// A guide through a window, or to the menu button that opens it. Each step explains one part; using the part, or touching the screen, leads to the next step.
/// The guide ends when its window closes, and the player can skip it.
/// </summary>
public sealed class UITutorialGuide : UIBase2D, IUIParam<UITutorialGuide.Param>
{
    const string GUIDE_PATH_BASE = "bundle/ui/tutorial/guides/", STEP = "step";

    /// <summary>Seconds for which the control of a step may be hidden before the guide goes on.</summary>
    const float GONE = 1;

    /// <summary>Seconds for which the notice at the start is shown before the first step.</summary>
    const float NOTICE = 1.5f;

    const float LOOK = 0.2f, VOLUME = 0.6f;
    const int TRIES = 40, BEGINS = 78842, ENDS = 78843, PRESS_ANYWHERE = 77181, NEW_IN_MENU = 77906;

    /// <summary>Contains the template of the guide's steps.</summary>
    public Node m_objStep = null!;

    /// <summary>
    /// The guide's caption with the button to skip it: the first node is at the right, the second one at the left. Each step shows one of them.
    /// </summary>
    public Node[] m_ends = [];

    /// <summary>Asks for confirmation when the player skips the guide.</summary>
    public Node m_objQuit = null!;

    UITutorialGuideStep m_step = null!;
    Param m_param;
    IReadOnlyList<GuideInfo> m_steps = [];
    Node? m_target;
    Action? m_unhook;

    /// <summary>The object in the world that the current step is about; null if there is none.</summary>
    UnitController? m_watched;

    int m_index;
    float m_fGone;

    /// <summary>Whether the guide waits until the player has finished the action that the last step was about.</summary>
    bool m_isPaused;

    /// <param name="Guide">The guide's row.</param>
    /// <param name="From">Index of the first step to show.</param>
    /// <param name="IsMenu">Whether the guide only points at the menu button of its feature.</param>
    /// <param name="Target">The object in the world that a step of the type Interact is about; null for none.</param>
    public readonly record struct Param(guide_data Guide, int From = 0, bool IsMenu = false, UnitController? Target = null);

    /// <summary>Whether the guide only points at a menu button.</summary>
    public bool IsMenu => m_param.IsMenu;

    public DisplayUIType_e GetCondition => m_param.Guide?.Condition ?? 0;

    GuideInfo? Info => m_steps.ElementAtOrDefault(m_index);

    /// <summary>Whether the guide can go on: its window is open or, for a guide that only points at a menu button, the window hasn't been opened yet.</summary>
    bool HasWindow => m_param.IsMenu != UIManager.Instance?.IsOpenUI(TutorialManager.WindowOf(m_param.Guide));

    public override eUI_TYPE GetUIType() => eUI_TYPE.TutorialGuide;

    public override void Initialize()
    {
        // Closes the guide so that the player sees the error message. The guide continues later.
        On<Message.GuideCloseWithError>(message =>
        {
            InGameNoticeUI.ShowFeedbackMessage(message.notice);
            Interrupt();
        });
        On<Message.GuideResume>(_ => { if (m_isPaused) NextGuide(); });
        On<Message.GuideCloseMenuOpenWithComplete>(_ => { if (m_param.IsMenu) Finish(); });
        m_objQuit.Active = false;
    }

    public override void ChangeDepth(int nDepth) => base.ChangeDepth(UIManager.CUSTOM_PANEL_DEPTH_TUTORIAL_UI);

    public void Set(Param param)
    {
        (m_param, m_index, m_steps) = (param, param.From - 1, param.IsMenu ? [] : GuideKind.StepsOf(param.Guide));
        string layout = string.IsNullOrEmpty(param.Guide.Guide_prefab) ? STEP : param.Guide.Guide_prefab;
        if (RuntimeObjectManager.Instance?.Instantiate<Node>(GUIDE_PATH_BASE + layout, usePatch: true) is not { } made)
        {
            SelfClose();
            return;
        }
        made.SetParent(m_objStep, keepWorld: false);
        m_step = made.Get<UITutorialGuideStep>()!;
        m_step.Touched.Add(UseStep);
        if (param.From > 0 || !(param.IsMenu || TutorialManager.IsNamed(param.Guide.Condition)))
        {
            NextGuide();
            return;
        }
        SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Quest_On, VOLUME);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BEGINS));
        m_step.Block();
        After(NOTICE, NextGuide);
    }

    /// <summary>Whether at least one of the controls that the guide explains is visible. Guides that explain no control always count as visible.</summary>
    internal static bool HasParts(guide_data guide) =>
        guide.Infos is not { Count: > 0 } parts || parts.Exists(part => HasNoTarget(part) || Find(guide, part) is not null);

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    protected override void OnClose()
    {
        Release();
        GuideManager.Instance.Release();
        // Closes the menu, which the player may have opened to reach the button.
        if (IsMenu) InGameInfoUI.Current?.m_topInfo.OnOffToggle();
        base.OnClose();
    }

    protected override void Update()
    {
        if (m_param.Guide is null) return;
        if (UIHide.SkipTutorial) SelfClose();
        // The action that the guide waits for may close the window, for example when a bed is sown.
        else if ((m_isPaused && !HasWindow) || (Info is { Pause: true } && IsPauseTargetGone())) Finish();
        else if (!HasWindow) SelfClose();
        else if (GuideManager.IsAttacked || TutorialManager.IsAsked) Interrupt();
        else if (m_index < 0) m_fGone = 0;
        else if (m_param.IsMenu) m_step.Aim(m_target = FindMenuButton(GetCondition));
        // The control has disappeared, for example because the window has turned to another page.
        else if (m_target is null || m_target.Live() is { ActiveInTree: true }) m_fGone = 0;
        else if ((m_fGone += Clock.Delta) > GONE) NextGuide();
        Watch();
        ReadKeys();
    }

    /// <summary>Closes the guide for a reason that the player hasn't chosen. It goes on at the same step as soon as possible.</summary>
    internal void Interrupt()
    {
        TutorialManager.Instance.GoOnLater(m_param with { From = Math.Max(0, m_index) });
        SelfClose();
    }

    /// <summary>
    /// Handles the keys of the guide; other windows ignore them meanwhile. The actions are posted, because the window below would otherwise react to the key
    /// that closes the guide.
    /// </summary>
    void ReadKeys()
    {
        if (m_isPaused) return;
        bool answers = Input.ByController && Input.Pressed(Command.Attack);
        if (Input.KeyReleased("Escape")) App.Post(m_objQuit.Active ? OnClickCancel : OnClickSkip);
        else if (m_objQuit.Active && (answers || Input.KeyReleased("Enter"))) App.Post(OnClickQuit);
        else if (m_objQuit.Active) return;
        else if ((!m_step.IsReady || m_step.IsAnywhere) && (Input.KeyReleased("Enter") || Input.Pressed(Command.Attack))) App.Post(m_step.OnClick);
        // A control that has its own key can also be used by that key, which first completes the text.
        else if (m_target.Live()?.GetBelow<KeyPrompt>() is { } key && Input.Pressed(key.Command))
        {
            if (!m_step.IsReady) m_step.OnClick();
            else if (m_unhook is not null) m_target!.Get<Button>()?.OnClick();
        }
        else if (answers) App.Post(UseTarget);
    }

    /// <summary>Clicks what the step points at, since a controller's D-pad can't reach it while the guide is open.</summary>
    void UseTarget()
    {
        if (Info is { Type: GuideInfoType.Interact }) m_step.OnClick();
        else if (m_unhook is not null || m_param.IsMenu) (m_target.Live()?.Get<Control>() as IClick)?.OnClick();
    }

    /// <summary>Called when the player has done what the step asks for.</summary>
    void UseStep()
    {
        if (Info is { Type: GuideInfoType.Interact } && m_param.Target.Live() is CropController crop) crop.Grow();
        if (Info is { Pause: true })
        {
            Release();
            m_isPaused = true;
        }
        else NextGuide();
    }

    void NextGuide()
    {
        Release();
        m_isPaused = false;
        m_index++;
        m_step.Block();
        m_ends[m_param.IsMenu || Info?.Left_pos == true ? 1 : 0].Active = true;
        if (m_param.IsMenu && m_index == 0) ShowMenu();
        else if (Info is { } info) StartRoutine(coShow(info));
        else Finish();
    }

    /// <summary>Ends the guide with a closing message and a sound.</summary>
    void Finish()
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENDS));
        SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Tutorial_Clear, VOLUME);
        SelfClose();
    }

    /// <summary>Shows a step of the guide. If the control that it explains doesn't appear within a time limit, the step is skipped.</summary>
    IEnumerator coShow(GuideInfo info)
    {
        if (info.Sort_index > 0) FindList(m_param.Guide, info)?.OnTutorialSort(info.Sort_index);
        for (int tries = 0; !HasNoTarget(info) && Find(m_param.Guide, info) is null; tries++)
        {
            if (tries == TRIES)
            {
                Debug.LogWarning($"can't find target object >> {info.Target_ui_object} {info.Target_ui_grid}");
                NextGuide();
                yield break;
            }
            yield return Wait.Seconds(LOOK);
        }
        // A message box is still opening.
        if (info.Ui_prefab_name is "ui_msgbox" or "ui_moneymsgbox") yield return Wait.Seconds(LOOK);
        m_target = HasNoTarget(info) ? null : Find(m_param.Guide, info);
        bool here = info.Type == GuideInfoType.Interact;
        bool anywhere = info.Type == GuideInfoType.Screen || (info.Type == GuideInfoType.Item && !CanUse(m_target));
        Show(LocalizeText.Translation(info.Description_string_id), anywhere, here);
        if (info.Type == GuideInfoType.Item && !anywhere) Hook(m_target!);
        m_watched = here ? m_param.Target : null;
        if (info.Type != GuideInfoType.Wait) yield break;
        while (!m_step.IsReady) yield return null;
        yield return Wait.Seconds(float.TryParse(info.Param1, CultureInfo.InvariantCulture, out float seconds) ? seconds : 0);
        UseStep();
    }

    /// <summary>Points at the menu button until the player has pressed it.</summary>
    void ShowMenu()
    {
        m_target = FindMenuButton(GetCondition);
        Show(LocalizeText.Translation(NEW_IN_MENU, QuickMenuItem.NameOf(GetCondition)), anywhere: false, here: false);
    }

    void Show(string text, bool anywhere, bool here) =>
        m_step.Show(text, m_target, covers: true, anywhere ? LocalizeText.Translation(PRESS_ANYWHERE) : "", here);

    /// <summary>Returns the feature's menu button. While the button is hidden, returns the arrow that opens the menu; null if that is hidden, too.</summary>
    internal static Node? FindMenuButton(DisplayUIType_e type) => QuickMenuItem.Find(ContentsOpenManager.GetMenuTypeFromDisplayUIType(type))?.m_Button.Node
        ?? (InGameInfoUI.Current?.m_topInfo.m_Menu.m_btnArrow.Node is { ActiveInTree: true } arrow ? arrow : null);

    /// <summary>Whether the step is only a text, about no part of the screen.</summary>
    static bool HasNoTarget(GuideInfo info) => string.IsNullOrEmpty(info.Target_ui_object) && string.IsNullOrEmpty(info.Target_ui_grid);

    /// <summary>Returns the window that contains the control of a step.</summary>
    static Node? WindowOf(guide_data guide, GuideInfo info) => string.IsNullOrEmpty(info.Ui_prefab_name)
        ? UIManager.Instance?.Get<UIBase2D>(TutorialManager.WindowOf(guide))?.Node
        : UIManager.Instance?.UIRepository2D.All.FirstOrDefault(window => window.Node.Name == info.Ui_prefab_name)?.Node;

    /// <summary>Returns the list that has to be sorted for a step.</summary>
    static ITutorialSort? FindList(guide_data guide, GuideInfo info) => WindowOf(guide, info) is { } window
        ? EngineFunc.FindChildByName(info.Target_ui_object ?? "", window)?.GetBelow<ITutorialSort>() : null;

    /// <summary>Returns the control that a step explains; null if it isn't visible.</summary>
    static Node? Find(guide_data guide, GuideInfo info)
    {
        if (WindowOf(guide, info) is not { } window || (info.Sort_index > 0 && FindList(guide, info) is null)) return null;
        Node? part = window;
        if (!string.IsNullOrEmpty(info.Target_ui_grid) && EngineFunc.FindChildByName(info.Target_ui_grid, window) is { } grid)
        {
            // Param1 is the id of the item whose cell is meant. Steps of the type Wait have their seconds there, a number with fewer digits.
            part = info.Param1 is { Length: > 2 } && int.TryParse(info.Param1, CultureInfo.InvariantCulture, out int item)
                ? grid.Children.FirstOrDefault(cell => cell.Active && cell.GetBelow<ItemSlotUI>()?.MetaID == item)
                : grid.Children.Where(cell => cell.Active).ElementAtOrDefault(Math.Max(0, info.Index - 1));
        }
        else if (!string.IsNullOrEmpty(info.Target_ui_grid)) return null;
        // In steps that sort a list, Target_ui_object is the name of this list (see FindList), and the whole cell is meant.
        Node? found = part is null || string.IsNullOrEmpty(info.Target_ui_object) || info.Sort_index > 0
            ? part : EngineFunc.FindChildByName(info.Target_ui_object, part);
        return found is { ActiveInTree: true } && found.Get<UiRect>() is not null ? found : null;
    }

    /// <summary>Whether the object in Pause_target has disappeared, which ends the guide. Its path begins with the name of its window.</summary>
    bool IsPauseTargetGone()
    {
        if (Info?.Pause_target is not { Length: > 0 } path) return false;
        Node? found = UIManager.Instance?.UIRepository2D.Node;
        foreach (string name in path.Split('/')) found = found?.Children.FirstOrDefault(child => child.Name == name);
        return found is not { ActiveInTree: true };
    }

    /// <summary>Whether the use of the control can be detected. A tab that is already selected doesn't report a touch.</summary>
    static bool CanUse(Node? target) => target?.Get<Toggle>() is { } toggle ? !toggle.Value : target?.Get<Button>() is not null;

    /// <summary>Ends the step when the player uses the control. Until then, dragging the control doesn't scroll its list.</summary>
    void Hook(Node target)
    {
        Signal used = target.Get<Toggle>() is { } toggle ? toggle.Changed : target.Get<Button>()!.Clicked;
        DragScroll[] drags = [.. target.GetAll<DragScroll>(below: true).Where(drag => drag.Enabled)];
        foreach (DragScroll drag in drags) drag.Enabled = false;
        used.Add(UseStep);
        m_unhook = () =>
        {
            used.Remove(UseStep);
            foreach (DragScroll drag in drags) drag.Live()?.Enabled = true;
        };
    }

    /// <summary>Keeps the camera on the object that the step is about. Otherwise the search for enemies would release it.</summary>
    void Watch()
    {
        if (m_watched.Live() is { } unit && CameraHandler.Instance is { } view && view.CurFollowTargetCam?.LockOnTarget != unit.Node)
            view.SetOnTarget(unit.Node);
    }

    /// <summary>Stops the current step, gives back the camera, removes its handlers from the explained control, and restores the order of its list.</summary>
    void Release()
    {
        StopRoutines();
        m_unhook?.Invoke();
        // If there is an enemy, the camera turns to him again by itself.
        if (m_watched is not null) CameraHandler.Instance?.SetLockOnTarget(null, rotateX: false, isProlouge: false);
        (m_unhook, m_target, m_watched) = (null, null, null);
        m_step?.Hide();
        foreach (Node end in m_ends) end.Active = false;
        if (m_index >= 0 && Info is { Sort_index: > 0 } info) FindList(m_param.Guide, info)?.OnTutorialSort(0);
    }

    [Bound]
    void OnClickSkip() => m_objQuit.Active = true;

    [Bound]
    void OnClickCancel() => m_objQuit.Active = false;

    /// <summary>Ends the guide at the player's request.</summary>
    [Bound]
    void OnClickQuit()
    {
        if (m_param.IsMenu) TutorialManager.Instance.SendCompleteGuideQuest(m_param.Guide.Quest_meta_id);
        else GuideKind.Of(GetCondition).Quits?.Invoke();
        Finish();
    }
}
