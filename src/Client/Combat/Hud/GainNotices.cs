using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using characterlevel_meta;

namespace Ardo.Combat;

/// <summary>Shows for a moment how much experience or gold the player has just gained.</summary>
public sealed class GainNotices : Component
{
    const float NOTICE_SHOW_TIME = 2, NOTICE_POSITION_GAP = 20;
    const int EXP_NAME = 52074, GOLD_NAME = 52075, EQUIP_TITLE = 84911;

    public List<Notice> m_objNtice = [];

    /// <summary>The last known totals; null before the first one is known.</summary>
    long? m_lExp, m_lGold;
    int m_nNoticeIndex;

    /// <summary>One line that shows a gain of experience or gold.</summary>
    public sealed class Notice
    {
        public Label lbValue = null!, lbName = null!;

        internal Routine? Hides;
    }

    static UnitData? Mine => UnitManager.Instance?.PC?.p_UnitData;

    /// <summary>Hides the lines, and remembers the player's totals if they are known already.</summary>
    public void Initialize()
    {
        m_objNtice.ForEach(notice => notice.lbValue.Active = false);
        KnowTotals();
    }

    public void OnChangeExpGold(Message.GameChangeExpGold message)
    {
        if (Mine is not { } data) return;
        if (message.bInit) KnowTotals();
        else if (message.bIsExp)
        {
            bool gear = MetaFunc.IsMaxLevel(data.Level) && m_lExp >= MetaTable.Instance.Get<characterlevel_data>(data.Level - 1)?.MaxExp;
            ShowGain(ref m_lExp, message.lValue, gear ? EQUIP_TITLE : EXP_NAME, gear ? ConfigData.UIColor.EQUIP_ABLE : ConfigData.UIColor.EXP_ABLE);
        }
        else ShowGain(ref m_lGold, message.lValue, GOLD_NAME, ConfigData.UIColor.PRICE_ABLE);
    }

    void KnowTotals()
    {
        if (Mine is not { } data) return;
        m_lExp ??= data.Experience;
        m_lGold ??= data.GetData64(SyncVar.PC_GOLD1);
    }

    /// <summary>
    /// Shows by how much a total has grown since the last call. At the maximum level the server changes two variables for one gain, so the second call finds no
    /// increase.
    /// </summary>
    void ShowGain(ref long? lKnown, long lTotal, int nNameId, Color color)
    {
        long? gain = lTotal - lKnown;
        lKnown = lTotal;
        if (gain is not > 0 || m_objNtice.Count == 0) return;
        Notice notice = m_objNtice[m_nNoticeIndex];
        notice.lbName.Text = LocalizeText.Translation(nNameId);
        notice.lbValue.Text = $"+{UiFormat.Number(gain.Value)}";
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
