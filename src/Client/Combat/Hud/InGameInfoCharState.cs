using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Options;
using Ardo.Platform;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>Shows the player's portrait, health, level and experience, and what he has just gained.</summary>
public sealed class InGameInfoCharState : Component
{
    const float LOW_HEALTH = 0.2f;
    const float WARNS_AGAIN = 5;
    const int HURT = 71154, SAFE_HERE = 20030, FIGHT_OPEN = 20031, EVERYBODY_FIGHTS = 901022460;
    const string DAMAGE = "damage", PROLOGUE_PORTRAIT = "thing_lantern";

    double m_fWarned;

    public Sprite m_sprPortrait = null!, m_sprRole = null!;
    public Bar m_progressHpgauge = null!;
    public ExperienceBar m_Exp = null!;
    public Label m_lbName = null!, m_lbHpInfo = null!, m_lbLevel = null!, m_lbFightingPower = null!;
    public Node m_objFightingPower = null!;

    /// <summary>Marks a character that was created at a higher level.</summary>
    public Node m_objJumping = null!;

    /// <summary>The icon before the combat power.</summary>
    public Sprite m_sprPower = null!;

    /// <summary>Pulses while health is low.</summary>
    public Node m_objLowHealth = null!;

    /// <summary>Flashes at the edges of the screen when the character takes damage.</summary>
    public Widget m_objRoot = null!;

    /// <summary>Shown while a monster attacks the player's character.</summary>
    public Node m_objTarget = null!;

    /// <summary>Switches the PK mode in PK zones.</summary>
    public Button m_btnPk = null!;

    public Sprite m_sprPk = null!;

    /// <summary>Folds and unfolds the small menu buttons.</summary>
    public Button m_btnMenuOnOff = null!;

    public Sprite m_sprOrrlendaArrow = null!;
    public Node m_gridMenu = null!;

    /// <summary>Opens the window for attendance rewards.</summary>
    public Button m_btnAccessReward = null!;

    /// <summary>The panel about the player's partner, which lies below the menu buttons.</summary>
    public Node m_CoupleInfo = null!;

    /// <summary>Opens the publisher's notices of the day.</summary>
    public Button m_btnToday = null!;

    public InGameInfoBuff_My m_BuffInfo = null!;
    public GainNotices m_Gains = null!;

    readonly MessageSubscriptions m_messages = new();

    float m_fCurrentHp;
    bool m_bHpBarMotion, m_bOrrlendaFlag = true;
    Routine? m_coWaringSound;

    static UnitData? Mine => UnitManager.Instance?.PC?.p_UnitData;

    /// <summary>Whether a monster attacks the player's character.</summary>
    internal static bool IsAimedAt => UnitManager.Instance is { PC: { } pc } units
        && units.Units.Any(unit => unit is MonsterController { AttackTarget: { } target } && target == pc && !unit.p_UnitState.IsDead());

    public void Initialize()
    {
        m_messages
            .On<Message.GameUpdateCharacterInfo>(_ => OnUpdateCharInfo())
            .On<Message.GameChangeExpGold>(OnChangeExpGold)
            .On<Message.GameFieldPKState>(_ => SetPKState())
            .On<Message.GameShowScreenDamage>(_ => SetDamageTween())
            .On<Message.GameUpdateInGameInfoTarget>(
                message => SetTarget((message.nTargetNetworkId != 0 && message.nTargetNetworkId == Mine?.InstantID) || IsAimedAt));
        m_btnPk.Clicked.Add(onClickChangePKMode);
        m_btnAccessReward.Clicked.Add(() => MenuManager.MenuOpen(DisplayUIType_e.AccessReward));
        m_btnMenuOnOff.Clicked.Add(() => SetOnOffOrrlendaMenu(!m_bOrrlendaFlag));
        SetOnOffOrrlendaMenu(m_bOrrlendaFlag);
        m_btnToday.Active = PlatformSettings.IsUsed;
        m_btnToday.Clicked.Add(static () => ServiceManager.Instance.GetServiceProvider().GetNotification().ShowToday());
        Watch(() => DataManager.Instance.Access<Data.Account>() is var account && account.IsJumpingCharacter(account.CharacterDbID),
            jumping => m_objJumping.Active = jumping);
        m_objLowHealth.Active = m_objRoot.Active = false;
        SetTarget(false);
        SetPKState();
        m_Gains.Initialize();
        OnUpdateCharInfo();
    }

    public void Clear()
    {
        m_messages.Release();
        m_BuffInfo.Reset();
        StopRoutines();
    }

    /// <summary>Moves the health gauge smoothly to the current health. Called every frame.</summary>
    public void UpdateHpBar()
    {
        if (m_bHpBarMotion) m_bHpBarMotion = GaugeSmoothing.Step(m_progressHpgauge, m_fCurrentHp);
    }

    public void SetTarget(bool bTarget) => m_objTarget.Active = bTarget;

    public void SetPKState()
    {
        bool zone = DataManager.Instance.Access<Data.World>().IsPKZone, open = Mine?.IsPKState == true;
        m_sprPk.SpriteName = !zone ? "icon_pk_no" : open ? "icon_pk_ok" : "icon_pk_peace";
        if (zone && open) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(FIGHT_OPEN));
    }

    /// <summary>Folds or unfolds the small menu buttons.</summary>
    public void SetOnOffOrrlendaMenu(bool isOn)
    {
        m_bOrrlendaFlag = m_gridMenu.Active = isOn;
        m_sprOrrlendaArrow.SpriteName = isOn ? "sign_up" : "sign_down";
        m_CoupleInfo.GetBelow<IHudPanel>()?.Close();
    }

    public void SetDamageTween()
    {
        // An open menu hides the health gauge, so a message warns the player that the character is losing health.
        if (UIManager.Instance?.IsOpenMenu() == true && Clock.RealTime - m_fWarned > WARNS_AGAIN)
        {
            m_fWarned = Clock.RealTime;
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(HURT));
        }
        m_objRoot.Active = true;
        Tween.Run(this, 0.7f, 0, 0.5f, alpha => m_objRoot.Alpha = alpha, () => m_objRoot.Active = false, name: DAMAGE);
    }

    public void OnUpdateCharInfo()
    {
        if (Mine is not { } data) return;
        bool isPrologue = DataManager.Instance.Access<Data.World>().ZoneMetaData?.Prologue == true;
        m_sprPortrait.SpriteName = isPrologue ? PROLOGUE_PORTRAIT
            : data.CharacterMetaData is { } row ? GameDataFunc.GetPortrait(row) : GameDataFunc.GetPortrait(JobType_e.Warrior, sex_e.male);
        // The buttons are hidden in the prologue, because they would overlap the narrator's lines.
        m_btnPk.Active = !isPrologue;
        m_btnAccessReward.Active = m_btnMenuOnOff.Active = !isPrologue && DataManager.Instance.Access<Data.World>().IsFieldOrTown;
        m_sprRole.SpriteName = GameDataFunc.GetRolTypeSmallIcon((Role_e)data[SyncVar.PC_ROLE]);
        m_lbName.Text = Label.Escape(data.UnitName);
        if (m_BuffInfo.UnitInstanceId != data.InstantID) m_BuffInfo.SetUnitInstanceId(data.InstantID);
        m_lbFightingPower.Text = UiFormat.Number(data[SyncVar.PC_COMBAT_POWER]);
        m_objFightingPower.Active = data[SyncVar.PC_COMBAT_POWER] > 0;
        float right = m_lbFightingPower.Node.LocalPosition.X + (m_lbFightingPower.Width / 2f);
        m_sprPower.Node.LocalPosition = new(right - m_lbFightingPower.TextSize.X - m_sprPower.Width + 4, 0, 0);
        SetHp(data);
        SetExp(data);
    }

    void SetHp(UnitData data)
    {
        m_lbHpInfo.Text = UiFormat.Ratio((long)MathF.Round(Math.Max(0, data.Health)), (long)MathF.Round(data.MaxHealth));
        (m_fCurrentHp, m_bHpBarMotion) = (data.HealthPercent, true);
        m_objLowHealth.Active = IsLow(data);
        // Plays no heartbeat while a window hides the main screen.
        if (m_objLowHealth.ActiveInTree && m_coWaringSound is not { Done: false }) m_coWaringSound = StartRoutine(OnUpdateWaringSound());
    }

    void SetExp(UnitData data)
    {
        m_lbLevel.Text = $"{data.Level}";
        m_Exp.Set(data);
    }

    void onClickChangePKMode()
    {
        if (!DataManager.Instance.Access<Data.World>().IsPKZone) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SAFE_HERE));
        else if (DataManager.Instance.Access<FieldPvpSchedule>().IsOpenHere) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EVERYBODY_FIGHTS));
        else if (Mine is { } data) NetworkManager.Instance?.cq_change_pk_mode(!data.IsPKState);
    }

    static bool IsLow(UnitData? data) => data is { Health: > 0, HealthPercent: <= LOW_HEALTH };

    /// <summary>Repeats the heartbeat sound while health is low.</summary>
    IEnumerator OnUpdateWaringSound()
    {
        while (IsLow(Mine)
            && SoundManager.Instance?.PlayShot("bundle/sound/ui/ui_heartbeat_mid", 0.6f, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true) is { } clip)
            yield return Wait.Seconds(Math.Max(clip.Length, 0.1f));
    }

    void OnChangeExpGold(Message.GameChangeExpGold message)
    {
        m_Gains.OnChangeExpGold(message);
        if (message is { bInit: false, bIsExp: true } && Mine is { } data) SetExp(data);
    }
}
