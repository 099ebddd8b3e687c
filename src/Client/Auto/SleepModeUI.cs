using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;

namespace Ardo.Auto;

/// <summary>
/// Sleep mode: a dark screen that saves power while automatic play continues. It shows the state of the character. A swipe to the right ends it and shows what
/// has been gained.
/// </summary>
public sealed class SleepModeUI : UIBase2D
{
    const int FRAME_RATE = 30, FIGHTS = 56089, FOLLOWS = 56091, FEW_POTIONS = 11;
    const float ALMOST_FULL = 0.8f;

    /// <summary>The nodes that are shown in each mode, indexed by eMode.</summary>
    public List<Node> m_objMode = [];

    /// <summary>The effects that are played when sleep mode ends, indexed by eMode.</summary>
    public List<Node> m_objEffect = [];

    public Label m_lbState = null!, m_lbTime = null!, m_lbPotion = null!, m_lbBag = null!, m_lbBattery = null!;

    /// <summary>Warnings that few potions are left, and that the inventory is almost full.</summary>
    public Node m_objPotion = null!, m_objBag = null!;

    public Node m_objWifi = null!, m_obj3GLTE = null!;
    public Bar m_pbBattery = null!;

    /// <summary>A label whose width is the required length of a swipe.</summary>
    public Label m_lbLength = null!;

    /// <summary>The arrow that follows the finger.</summary>
    public Node m_objArrow = null!;

    /// <summary>Shown while the finger moves to the right.</summary>
    public Node m_objDrag = null!;

    public Button m_btnMute = null!;
    public Node m_objSoundOn = null!, m_objSoundOff = null!;

    /// <summary>
    /// What sleep mode has counted before a zone change closed its window: the values at its start and the gained items. Null if there is nothing to restore.
    /// </summary>
    static (Gains Origin, List<ItemInfo> Items, bool Mute)? s_kept;

    readonly List<ItemInfo> m_itemList = [];

    Vector3 m_resetArrowPos;
    float m_fStart;
    Gains m_origin;
    bool m_bShowItemPopup = true, m_bMute, m_bCovers, m_bEnds;

    static SleepModeUI() => App.Reset.Add(static () => s_kept = null);

    /// <summary>The state of the character.</summary>
    public enum eMode
    {
        Wait = 0,
        Fight = 1,
        Die = 2,
    }

    readonly record struct Gains(long Exp, long TranscendExp, long Gold)
    {
        public static Gains Now => DataManager.Instance.Player is { } player
            ? new(player.GetData64(SyncVar.PC_EXP1), player[SyncVar.PC_TRANSCEND_EXP], player.GetData64(SyncVar.PC_GOLD1)) : default;
    }

    /// <summary>Whether something needs the player's attention, such as a dialogue, a result or a question. Sleep mode must not cover it.</summary>
    internal static bool NeedsPlayer => IsTold || RunProcessor.Current is { HidesGame: true } || IsAsked;

    static bool IsTold => PlayerAttention.IsTalking || PlayerAttention.IsFilmRunning;

    /// <summary>Whether a question is open. The search for other players and the descriptions of buffs don't count, since they ask nothing.</summary>
    static bool IsAsked => UIManager.Instance is { } ui && (ui.IsOpenUI(eUI_TYPE.MsgBox) || ui.IsOpenUI(eUI_TYPE.MoneyMsgBox)
        || ui.UIRepository2D.All.Any(window => window is { TakesBack: true, UILayer: eUI_LAYER.POPUP }
            && window.GetUIType() is not (eUI_TYPE.DungeonMatching or eUI_TYPE.BuffInfoPopup)));

    static eMode Mode => UnitManager.Instance?.PC switch
    {
        { } pc when pc.p_UnitState.IsDead() => eMode.Die,
        { IsBattle: true } => eMode.Fight,
        _ when AutoPlayManager.Instance.IsAutoQuest() || AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Battle) => eMode.Fight,
        _ => eMode.Wait,
    };

    public override eUI_TYPE GetUIType() => eUI_TYPE.SleepMode;

    public override void Initialize()
    {
        m_resetArrowPos = m_objArrow.LocalPosition;
        m_origin = s_kept?.Origin ?? Gains.Now;
        m_itemList.AddRange(s_kept?.Items ?? []);
        m_btnMute.Clicked.Add(() => SetMute(!m_bMute));
        On<Message.SleepModeUpdateInventory>(message => m_itemList.AddRange(message.List ?? []));
        On<Message.SleepModeUpdateInventory>(ShowCounts);
        On<Message.SleepModeUpdatePotion>(ShowCounts);
        On<Message.SleepModeUpdateDead>(SetMode);
        On<Message.SleepModeShowItemPopup>(message => m_bShowItemPopup = message.ShowItemPopup);
        SetMute(s_kept?.Mute == true);
        ShowCounts();
        SetMode();
    }

    /// <summary>
    /// A zone change closes all windows. Keeps the counted values, so that sleep mode can continue in the new zone. Muted sounds stay muted until then.
    /// </summary>
    public override void Destroy()
    {
        if (m_bCovers) s_kept = (m_origin, m_itemList, m_bMute);
        Uncover();
    }

    /// <summary>Opens sleep mode again after a zone change.</summary>
    internal static void GoOn()
    {
        if (s_kept is null) return;
        if (DataManager.Instance.Access<Data.World>().IsFieldOrTown) UIManager.Instance?.Open(eUI_TYPE.SleepMode);
        else Forget();
        s_kept = null;
    }

    /// <summary>Ends sleep mode without the list of gains, because something needs the player's attention.</summary>
    internal static void Wake()
    {
        Forget();
        if (UIManager.Instance?.Get<SleepModeUI>(eUI_TYPE.SleepMode) is not { } window) return;
        window.m_bShowItemPopup = false;
        window.SelfClose();
    }

    /// <summary>Forgets the kept values, because sleep mode doesn't continue.</summary>
    internal static void Forget()
    {
        s_kept = null;
        SoundManager.Instance?.IsMuted = false;
    }

    /// <summary>Keeps the window above all others.</summary>
    public override void ChangeDepth(int nDepth) => base.ChangeDepth(UIManager.CUSTOM_PANEL_DEPTH_SLEEP_UI);

    /// <summary>
    /// The back key doesn't close sleep mode. A call without a key press comes from IdleWindowCloser, which then closes the next window below.
    /// </summary>
    public override eBACK_TYPE Back() => Input.KeyReleased("Escape") ? eBACK_TYPE.FALSE : eBACK_TYPE.SKIP;

    protected override void OnOpenComplete()
    {
        base.OnOpenComplete();
        // Windows that the player had open stay open below sleep mode, without hiding it.
        if (IsHide && !IsTold) Hide(false);
        m_bCovers = true;
        CameraHandler.Instance?.SetEnableCamera(false);
        GraphicsQualityOption.SetFrameRateQuality(FRAME_RATE);
        StartRoutine(coStatus());
    }

    protected override void OnClose()
    {
        base.OnClose();
        Uncover();
        InputManager.Instance?.ResetSleepModeTime();
        if (Mode == eMode.Die) MessageSender.Instance.GameShowRevival(isOtherPcRevival: false);
        else if (!DataManager.Instance.Access<Data.World>().IsDungeon) ShowGains();
    }

    /// <summary>Shows the world while the window is hidden for a dialogue.</summary>
    protected override void OnHide(bool bHide)
    {
        if (m_bCovers) CameraHandler.Instance?.SetEnableCamera(bHide);
    }

    protected override void Update()
    {
        if (IsHide || Input.Touches is not [var touch, ..]) return;
        if (touch.Phase == TouchPhase.Began) m_fStart = touch.Position.X;
        float way = (touch.Position.X - m_fStart) * Canvas.Height / Device.ScreenSize.Y;
        bool over = touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;
        m_objArrow.LocalPosition = m_resetArrowPos + Vector3.UnitX * (over ? 0 : Math.Clamp(way, 0, m_lbLength.Width));
        m_objDrag.Active = !over && way > 0 && way <= m_lbLength.Width;
        if (touch.Phase == TouchPhase.Ended && way > m_lbLength.Width) End();
    }

    /// <summary>Plays a short effect and closes the window.</summary>
    void End()
    {
        if (m_bEnds) return;
        m_bEnds = true;
        Node? effect = m_objEffect.ElementAtOrDefault((int)Mode);
        effect?.Active = true;
        After(effect?.GetAll<WidgetTween>(below: true).Max(tween => tween.Duration) ?? 0, SelfClose, realTime: true);
    }

    /// <summary>Restores the view, the frame rate and the sound, however the window was closed.</summary>
    void Uncover()
    {
        if (!m_bCovers) return;
        m_bCovers = false;
        // The camera stays off if a full-screen window or a result covers the world.
        CameraHandler.Instance?.SetEnableCamera(RunProcessor.Current is not { HidesGame: true }
            && UIManager.Instance?.UIRepository2D.All.Any(window => window is UIBaseMenuCommon { IsHide: false }) != true);
        GraphicsQualityOption.SetFrameRateQuality(DataManager.Instance.Access<SystemOption>().GraphicOptionState.SelectTargetFrame);
        if (m_bMute && s_kept is null) SetMute(false);
    }

    void ShowGains()
    {
        Gains now = Gains.Now;
        SleepModeItemUI.SleepModeItemParam gained = new(m_itemList, now.Exp - m_origin.Exp, now.TranscendExp - m_origin.TranscendExp, now.Gold - m_origin.Gold);
        if (!m_bShowItemPopup || !gained.IsAny || UIManager.Instance?.HasWindow(eUI_TYPE.SleepModeItem) != true) return;
        // Makes automatic play wait, since it would soon close a window that opens by itself.
        AutoPlayManager.Instance.WaitForPlayer();
        UIManager.Instance.Open<SleepModeItemUI, SleepModeItemUI.SleepModeItemParam>(eUI_TYPE.SleepModeItem, gained);
    }

    void SetMute(bool mute)
    {
        m_bMute = mute;
        SoundManager.Instance?.IsMuted = mute;
        (m_objSoundOn.Active, m_objSoundOff.Active) = (!mute, mute);
    }

    void SetMode()
    {
        for (int i = 0; i < m_objMode.Count; i++) m_objMode[i].Active = i == (int)Mode;
        m_lbState.Text = Mode != eMode.Fight ? "" : LocalizeText.Translation(AutoPlayManager.Instance.IsAutoQuest() ? FOLLOWS : FIGHTS);
    }

    void ShowCounts()
    {
        (int held, int most) = (InventoryManager.Instance.InvenCount.Value, InventoryManager.Instance.InvenCapacity.Value);
        int potions = ItemManager.GetItemTotalCount(DataManager.Instance.Access<QuickSlot>().GetItem(0).MetaId);
        (m_lbBag.Text, m_lbPotion.Text) = ($"{held}/{most}", $"{potions}");
        (m_objBag.Active, m_objPotion.Active) = (held >= most * ALMOST_FULL, potions < FEW_POTIONS);
    }

    IEnumerator coStatus()
    {
        while (true)
        {
            if (IsAsked)
            {
                Wake();
                yield break;
            }
            // The end of a dialogue turns the camera on, so it is turned off again here.
            CameraHandler.Instance?.SetEnableCamera(IsHide);
            SetMode();
            m_lbTime.Text = UiFormat.Hour(Clock.Now);
            m_objWifi.Active = Device.Reachability == 2;
            m_obj3GLTE.Active = !m_objWifi.Active;
            float power = Device.Battery < 0 ? 1 : Device.Battery;
            m_lbBattery.Text = $"{power * 100:0}%";
            m_pbBattery.Value = power;
            yield return Wait.RealSeconds(1);
        }
    }
}
