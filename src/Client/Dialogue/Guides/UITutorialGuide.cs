using Ardo.Auto;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// A guide through a window: darkens everything except for one part and explains that part. Using the part, or touching the screen, leads to the next part. The
/// guide ends when its window closes, and the player can skip it.
/// </summary>
public sealed class UITutorialGuide : UIBase2D, IUIParam<UITutorialGuide.Param>
{
    const float LOOK = 0.2f, MARGIN = 6, VOLUME = 0.6f;
    const int TRIES = 40, ENDS = 78843;

    public Node m_objHole = null!, m_objMsgBox = null!, m_objTouch = null!;
    public Node[] m_dim = [];
    public Sprite m_sprSelect = null!, m_sprBox = null!;
    public Label m_lbText = null!;
    public Typewriter m_writerEffect = null!;
    public Button m_boxClick = null!;

    /// <summary>The guide's caption and the skip button, which covers the window's close button. They are visible only during a step.</summary>
    public Node m_begins = null!, m_skip = null!;

    /// <summary>Asks for confirmation when the player skips the guide.</summary>
    public Node m_objQuit = null!;

    guide_data? m_guideMeta;
    GuideInfo? m_guideInfo;
    Node? m_target;
    Action? m_unhook;
    int m_index;

    /// <summary>Whether the guide waits until the player has finished the action that the last step was about.</summary>
    bool m_isPaused;

    public readonly record struct Param(guide_data Guide);

    /// <summary>Whether the current step is only a text to read, so that a touch anywhere leads to the next step.</summary>
    internal bool IsWaitingForTouch => m_boxClick.Active && !m_objQuit.Active;

    public DisplayUIType_e GetCondition => m_guideMeta?.Condition ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TutorialGuide;

    public override void Initialize()
    {
        // Closes the guide, so that the player can read the error message. After a lost connection the server starts the guide again.
        On<Message.GuideCloseWithError>(message =>
        {
            InGameNoticeUI.ShowFeedbackMessage(message.notice);
            SelfClose();
        });
        On<Message.GuideResume>(_ => { if (m_isPaused) NextGuide(); });
        m_objQuit.Active = false;
    }

    public void Set(Param param)
    {
        (m_guideMeta, m_index) = (param.Guide, -1);
        SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Quest_On, VOLUME);
        NextGuide();
    }

    /// <summary>Whether at least one of the controls that the guide explains is visible. Guides that explain no control always count as visible.</summary>
    internal static bool HasParts(guide_data guide) => guide.Infos is not { Count: > 0 } parts || parts.Exists(part => Find(guide, part) is not null);

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    protected override void OnClose()
    {
        Release();
        base.OnClose();
    }

    protected override void Update()
    {
        // A guide can't go on without its window.
        if (UIHide.SkipTutorial || (m_guideMeta is { } guide && UIManager.Instance?.IsOpenUI(TutorialManager.WindowOf(guide)) != true)) SelfClose();
        else if (m_target.Live() is { ActiveInTree: true } target) Place(target);
        ReadKeys();
    }

    /// <summary>
    /// Handles the keys of the guide; other windows ignore them meanwhile. The actions are posted, because the window below would otherwise react to the key
    /// that closes the guide.
    /// </summary>
    void ReadKeys()
    {
        if (Input.KeyReleased("Escape")) App.Post(m_objQuit.Active ? OnClickCancel : OnClickSkip);
        else if (m_objQuit.Active && Input.KeyReleased("Enter")) App.Post(OnClickQuit);
        else if (m_objQuit.Active || m_isPaused) return;
        else if (m_boxClick.Active && (Input.KeyReleased("Enter") || Input.ButtonPressed(0))) App.Post(OnClickScreen);
        // A control that has its own key can also be used by that key.
        else if (m_unhook is not null && m_target.Live()?.GetBelow<Combat.KeyPrompt>() is { } key && Input.ButtonPressed(key.m_nButton))
            m_target!.Get<Button>()?.OnClick();
    }

    void NextGuide()
    {
        bool waits = !m_isPaused && m_guideInfo is { Pause: true };
        Release();
        m_objMsgBox.Active = m_objHole.Active = m_boxClick.Active = m_begins.Active = m_skip.Active = false;
        m_isPaused = waits;
        if (waits) return;
        if (m_guideMeta?.Infos is not { } steps || ++m_index >= steps.Count)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENDS));
            SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Tutorial_Clear, VOLUME);
            SelfClose();
            return;
        }
        m_guideInfo = steps[m_index];
        StartRoutine(coShow(m_guideInfo));
    }

    /// <summary>Shows a step of the guide. If the control that it explains doesn't appear within a time limit, the step is skipped.</summary>
    IEnumerator coShow(GuideInfo info)
    {
        for (int tries = 0; Find(m_guideMeta!, info) is null; tries++)
        {
            if (tries == TRIES)
            {
                NextGuide();
                yield break;
            }
            yield return Wait.Seconds(LOOK);
        }
        m_target = Find(m_guideMeta!, info);
        Place(m_target!);
        m_objHole.Active = m_objMsgBox.Active = m_begins.Active = m_skip.Active = true;
        m_boxClick.Active = info.Type != GuideInfoType.Item;
        m_objTouch.Active = m_boxClick.Active;
        m_lbText.Text = LocalizeText.Translation(info.Description_string_id);
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
        UiCamera.Renew(Node);
        if (info.Type == GuideInfoType.Item) Hook(m_target!);
        else if (info.Type == GuideInfoType.Wait && float.TryParse(info.Param1, System.Globalization.CultureInfo.InvariantCulture, out float seconds))
            After(seconds, NextGuide);
    }

    static Node? Find(guide_data guide, GuideInfo info)
    {
        if (UIManager.Instance?.Get<UIBase2D>(TutorialManager.WindowOf(guide)) is not { } window) return null;
        Node? grid = string.IsNullOrEmpty(info.Target_ui_grid) ? window.Node : EngineFunc.FindChildByName(info.Target_ui_grid, window.Node);
        if (!string.IsNullOrEmpty(info.Target_ui_grid)) grid = grid?.Children.Where(child => child.Active).ElementAtOrDefault(Math.Max(0, info.Index - 1));
        Node? found = grid is null || string.IsNullOrEmpty(info.Target_ui_object) ? grid : EngineFunc.FindChildByName(info.Target_ui_object, grid);
        return found is { ActiveInTree: true } && found.Get<UiRect>() is not null ? found : null;
    }

    /// <summary>Places the highlighted area over the explained control, and the text where there is room.</summary>
    void Place(Node target)
    {
        Rect area = target.Get<UiRect>()!.Area;
        Vector3 middle = Node.ToLocal(target.ToWorld(new(area.X + (area.Width / 2), area.Y + (area.Height / 2), 0)));
        float scale = target.Scale.X / Node.Scale.X, wide = (area.Width * scale) + (2 * MARGIN), high = (area.Height * scale) + (2 * MARGIN);
        m_objHole.LocalPosition = middle with { Z = 0 };
        (m_sprSelect.Width, m_sprSelect.Height) = ((int)wide, (int)high);
        float far = m_dim[0].Get<Widget>()!.Width / 2f;
        (float X, float Y)[] sides = [(-far - (wide / 2), 0), (far + (wide / 2), 0), (0, far + (high / 2)), (0, -far - (high / 2))];
        for (int i = 0; i < m_dim.Length; i++)
        {
            m_dim[i].LocalPosition = new(sides[i].X, sides[i].Y, 0);
            // The dark areas above and below are only as wide as the highlighted control; otherwise they would overlap the dark areas at its sides.
            if (i > 1) m_dim[i].Get<Widget>()!.Width = (int)wide;
        }
        bool below = middle.Y > 0;
        float room = (high / 2) + (m_sprBox.Height / 2f) + 14;
        (float aside, float up) = ((Canvas.Width - m_sprBox.Width - 20) / 2, (Canvas.Height - m_sprBox.Height - 16) / 2);
        m_objMsgBox.LocalPosition = new(Math.Clamp(middle.X, -aside, aside), Math.Clamp(middle.Y + (below ? -room : room), -up, up), 0);
    }

    void Hook(Node target)
    {
        if (target.Get<Toggle>() is { } toggle)
        {
            // A tab that is already selected wouldn't raise Changed, so the guide goes on by itself.
            if (toggle.Value) After(0, NextGuide);
            toggle.Changed.Add(NextGuide);
            m_unhook = () => toggle.Changed.Remove(NextGuide);
            return;
        }
        if (target.Get<Button>() is not { } button)
        {
            m_boxClick.Active = m_objTouch.Active = true;
            return;
        }
        button.Clicked.Add(NextGuide);
        m_unhook = () => button.Clicked.Remove(NextGuide);
    }

    /// <summary>Stops the current step and removes its handlers from the explained control.</summary>
    void Release()
    {
        StopRoutines();
        m_unhook?.Invoke();
        (m_unhook, m_target) = (null, null);
    }

    [Bound]
    internal void OnClickScreen()
    {
        if (m_writerEffect.Running) m_writerEffect.Finish();
        else NextGuide();
    }

    [Bound]
    void OnClickSkip() => m_objQuit.Active = true;

    [Bound]
    void OnClickCancel() => m_objQuit.Active = false;

    [Bound]
    void OnClickQuit() => SelfClose();
}
