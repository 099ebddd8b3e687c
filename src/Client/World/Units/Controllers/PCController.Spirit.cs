using Ardo.Combat;
using Ardo.Wire;
using skill_meta;

namespace Ardo.World;

// The fighting spirit, which attacks fill until the character can activate it, and the counter of hits in a row (combo).
public sealed partial class PCController
{
    /// <summary>The client fills the gauge only up to this share. Whether it is full is decided by the server.</summary>
    const float ALMOST_FULL = 0.95f;

    const float COMBO_LIFE = 3;

    const int LINKED_SLOTS = 3;

    /// <summary>Whether the linked skill has replaced the slot's first skill, by weapon and slot.</summary>
    readonly bool[,] m_arrRelateActive = new bool[2, LINKED_SLOTS];

    /// <summary>Attacks that have already added fighting spirit, until their skill is used again.</summary>
    readonly HashSet<(int Skill, int Blow)> m_inspiring = [];

    FightingSpiritStatusType_e m_eSpiritStatus;
    float m_fSpirit, m_fComboTime;
    int m_nCombo;

    /// <summary>Extra hits that the next hit adds to the combo, because an enemy was hit in the air.</summary>
    public int AirBoneBonus { get; set; }

    /// <summary>Extra hits that the next hit adds to the combo, because an enemy's armour was broken.</summary>
    public int BreakBonus { get; set; }

    static float MaxSpirit => ConfigManager.Instance?.GetSpirit().Max_Size ?? 0;

    public float GetSpiritRate() => MaxSpirit > 0 ? m_fSpirit / MaxSpirit : 0;

    public bool IsReadyAwaken() => m_eSpiritStatus == FightingSpiritStatusType_e.FightingSpiritStatus_Ready;

    public bool IsAwaken() => m_eSpiritStatus == FightingSpiritStatusType_e.FightingSpiritStatus_Ing;

    /// <summary>Adds fighting spirit. The given stat of the character increases the gain; <see cref="SyncVar.PC_END"/> means that no stat does.</summary>
    /// <param name="use_swap_skill">Whether the gain comes from swapping weapons. While the spirit is active, no other gain counts.</param>
    public void IncreaseSpirit(int nSpirit, SyncVar rateVar, bool use_swap_skill = false)
    {
        if (m_eSpiritStatus != FightingSpiritStatusType_e._BEGIN && !(IsAwaken() && use_swap_skill)) return;
        float gain = (float)SpiritGains.Of(nSpirit, rateVar, variable => p_UnitData[variable]);
        if (m_fSpirit + gain < MaxSpirit) m_fSpirit = Math.Max(m_fSpirit, Math.Min(m_fSpirit + gain, MaxSpirit * ALMOST_FULL));
        MessageSender.Instance.GameUpdateSpirit(bReset: false);
    }

    /// <summary>Adds fighting spirit for a hit. Each attack of a skill counts once, however many projectiles it has; normal attacks always count.</summary>
    public void IncreaseSpiritWhenAttack(skill_data skill, int nBlow)
    {
        if (skill.SkillType == SkillType_e.Normal || m_inspiring.Add((skill.Meta_id, nBlow)))
            IncreaseSpirit(skill.Attack_spirit_gauge, SpiritGains.RateFor(skill.SkillType));
    }

    public void ClearSpirit()
    {
        m_fSpirit = 0;
        MessageSender.Instance.GameUpdateSpirit(bReset: true);
    }

    public void SetSpiritStatus(FightingSpiritStatusType_e status)
    {
        m_eSpiritStatus = status;
        if (status == FightingSpiritStatusType_e._BEGIN)
        {
            Array.Clear(m_arrRelateActive);
            ClearSpirit();
        }
        else m_fSpirit = MaxSpirit;
        MessageSender.Instance.GameStartAwaken(status);
    }

    /// <summary>Whether the linked skill is in this slot now.</summary>
    public bool getRelateActiveSkillOnSpirit(int index) => IsLinkedSlot(index) && m_arrRelateActive[SkillManager.Instance.CurWeaponNum, index];

    public void setRelateActiveSkillOnSpirit(int index, bool bOn)
    {
        if (IsLinkedSlot(index)) m_arrRelateActive[SkillManager.Instance.CurWeaponNum, index] = bOn;
    }

    /// <summary>Adds hits to the combo, together with the bonuses that were gained since the last hit.</summary>
    public void IncreaseCombo(int nCombo)
    {
        m_nCombo += nCombo + BreakBonus + AirBoneBonus;
        m_fComboTime = COMBO_LIFE;
        MessageSender.Instance.GameComboCount(m_nCombo, 0, COMBO_LIFE, BreakBonus, AirBoneBonus);
        (BreakBonus, AirBoneBonus) = (0, 0);
    }

    public void ClearCombo()
    {
        if (m_nCombo == 0) return;
        (m_nCombo, BreakBonus, AirBoneBonus) = (0, 0, 0);
        MessageSender.Instance.GameComboClose();
    }

    /// <summary>Whether a slot is unlocked. Slots for linked skills need a higher level.</summary>
    bool IsOpen(int link, int index) => p_UnitData.IsTransform
        || p_UnitData.Level >= (ConfigManager.Instance.GetSlotOpenLevel_Skill().list.ElementAtOrDefault((link * LINKED_SLOTS) + index)?.openLevel ?? 0);

    static bool IsLinkedSlot(int index) => (uint)index < LINKED_SLOTS && SkillManager.Instance.CurWeaponNum >= 0;

    void UpdateCombo()
    {
        m_fComboTime -= Clock.Delta;
        if (m_nCombo > 0 && m_fComboTime <= 0) ClearCombo();
    }

    /// <summary>Empties the gauge while the fighting spirit is active.</summary>
    void UpdateSpirit()
    {
        if (IsAwaken()) m_fSpirit = Math.Max(0, m_fSpirit - (ConfigManager.Instance?.GetSpirit().Decrease ?? 0) * Clock.Delta);
    }
}
