using System.Globalization;
using Ardo.Data;
using Ardo.Options;
using Ardo.Wire;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>How the player's character is: health, level, experience, and what it has just gained.</summary>
public sealed class InGameInfoCharState : Component
{
    const float LOW_HEALTH = 0.2f, NOTICE_SHOW_TIME = 2, NOTICE_POSITION_GAP = 20;
    const int EXP_NAME = 52074, GOLD_NAME = 52075;

    public Sprite m_sprPortrait = null!;
    public Bar m_progressHpgauge = null!, m_progressExpGauge = null!;
    public Label m_lbName = null!, m_lbHpInfo = null!, m_lbLevel = null!, m_lbExp = null!, m_lbFightingPower = null!;
    public Node m_objFightingPower = null!;

    /// <summary>Pulses while the character is about to fall.</summary>
    public Node m_objLowHealth = null!;

    public List<Notice> m_objNtice = [];

    readonly HudMessages m_messages = new();

    long? m_lExp, m_lGold;
    int m_nNoticeIndex;
    bool m_bWaringSound;

    /// <summary>One line of what was gained.</summary>
    public sealed class Notice
    {
        public Label lbValue = null!, lbName = null!;

        internal Routine? Hides;
    }

    static UnitData? Mine => UnitManager.Instance?.PC?.p_UnitData;

    public void Initialize()
    {
        m_messages
            .On<Message.GameUpdateCharacterInfo>(_ => OnUpdateCharInfo())
            .On<Message.GameChangeExpGold>(OnChangeExpGold);
        m_objLowHealth.Active = false;
        m_objNtice.ForEach(notice => notice.lbValue.Active = false);
        OnUpdateCharInfo();
    }

    public void Clear()
    {
        m_messages.Release();
        StopRoutines();
    }

    public void OnUpdateCharInfo()
    {
        if (Mine is not { } data) return;
        m_sprPortrait.SpriteName = GameDataFunc.GetClassIconNameInLobby(data.JobType);
        m_lbName.Text = Label.Escape(data.UnitName);
        m_lbFightingPower.Text = $"{data[SyncVar.PC_COMBAT_POWER]:n0}";
        m_objFightingPower.Active = data[SyncVar.PC_COMBAT_POWER] > 0;
        SetHp(data);
        SetExp(data);
    }

    void SetHp(UnitData data)
    {
        m_lbHpInfo.Text = $"{Math.Max(0, data.Health):n0}/{data.MaxHealth:n0}";
        m_progressHpgauge.Value = data.HealthPercent;
        m_objLowHealth.Active = IsLow(data);
        if (m_objLowHealth.Active && !m_bWaringSound) StartRoutine(OnUpdateWaringSound());
    }

    void SetExp(UnitData data)
    {
        float rate = Math.Clamp(data.GetExpPercent(), 0, 1);
        m_lbLevel.Text = $"{data.Level}";
        m_progressExpGauge.Value = rate;
        m_lbExp.Text = CommonFunc.GetExpFormat(rate);
    }

    static bool IsLow(UnitData? data) => data is { Health: > 0, HealthPercent: <= LOW_HEALTH };

    /// <summary>The heart is heard as long as health is low.</summary>
    IEnumerator OnUpdateWaringSound()
    {
        m_bWaringSound = true;
        while (IsLow(Mine) && SoundManager.Instance?.PlayShot("bundle/sound/ui/ui_heartbeat_mid", 0.6f, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true) is { } clip)
            yield return Wait.Seconds(Math.Max(clip.Length, 0.1f));
        m_bWaringSound = false;
    }

    void OnChangeExpGold(Message.GameChangeExpGold message)
    {
        if (Mine is not { } data) return;
        if (message.bInit)
        {
            m_lExp ??= data.Experience;
            m_lGold ??= data.GetData64(SyncVar.PC_GOLD1);
        }
        else if (message.bIsExp)
        {
            SetExp(data);
            ShowGain(ref m_lExp, message.lValue, EXP_NAME, ConfigData.UIColor.EXP_ABLE);
        }
        else ShowGain(ref m_lGold, message.lValue, GOLD_NAME, ConfigData.UIColor.PRICE_ABLE);
    }

    /// <summary>Only what has grown since the last known total is a gain.</summary>
    void ShowGain(ref long? lKnown, long lTotal, int nNameId, Color color)
    {
        long? gain = lTotal - lKnown;
        lKnown = lTotal;
        if (gain is not >= 0 || m_objNtice.Count == 0) return;
        Notice notice = m_objNtice[m_nNoticeIndex];
        notice.lbName.Text = LocalizeText.Translation(nNameId);
        notice.lbValue.Text = string.Create(CultureInfo.InvariantCulture, $"+{gain:#,##0}");
        notice.lbName.Color = notice.lbValue.Color = color;
        notice.Hides?.Stop();
        notice.lbValue.Active = true;
        notice.Hides = After(NOTICE_SHOW_TIME, () => notice.lbValue.Active = false);
        // The newest line is the lowest.
        for (int i = 0; i < m_objNtice.Count; i++)
            m_objNtice[(m_nNoticeIndex + i) % m_objNtice.Count].lbValue.Node.LocalPosition = new(0, i * NOTICE_POSITION_GAP, 0);
        m_nNoticeIndex = (m_nNoticeIndex + m_objNtice.Count - 1) % m_objNtice.Count;
    }
}
