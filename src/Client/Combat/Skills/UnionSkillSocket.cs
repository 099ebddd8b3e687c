using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using unionskill_meta;

namespace Ardo.Combat;

/// <summary>One of the three slots for union skills. A click equips the selected skill if it fits.</summary>
public sealed class UnionSkillSocket : Component
{
    const int TOO_YOUNG = 900994950, TOO_FEW_LEVELS = 901009675, NOT_OPEN = 900986452;

    public Sprite m_sprIcon = null!;
    public Node m_objArrow = null!, m_objEffect = null!;
    public Button m_btnSocket = null!;

    EquipSlotType_e m_eSocket;
    Action<int>? m_onClick;

    /// <summary>Id of the equipped skill, or of the selected skill that a click would equip; 0 for none.</summary>
    public int MetaId { get; private set; }

    public void Initialize(EquipSlotType_e slot, Action<int> onClick)
    {
        (m_eSocket, m_onClick, m_objEffect.Active) = (slot, onClick, false);
    }

    public void Set(int nMetaId)
    {
        MetaId = nMetaId;
        unionskill_data? row = MetaTable.Instance.Get<unionskill_data>(nMetaId);
        m_sprIcon.Node.Active = row is not null;
        m_sprIcon.SpriteName = row?.Unionskill_icon ?? "";
    }

    /// <summary>Offers the selected skill if it is unlocked and belongs in this slot. If the character can't equip it yet, a click says why.</summary>
    public void SetSelect(unionskill_data row)
    {
        m_objArrow.Active = row.Equip_slot == m_eSocket && BuffManager.Instance?.GetUnionOpenSkills(m_eSocket).Contains(row.Meta_id) == true;
        MetaId = m_objArrow.Active ? row.Meta_id : BuffManager.Instance?.GetUnionSkillEquiped(m_eSocket) ?? 0;
    }

    public void ShowEffect()
    {
        m_objEffect.Active = false;
        m_objEffect.Active = true;
    }

    [Bound]
    void OnClick()
    {
        if (MetaTable.Instance.Get<unionskill_data>(MetaId) is not { } row) return;
        switch (UnionSkillUI.StateOf(row))
        {
            case UnionSkillUI.eSkillState.Equip: m_onClick?.Invoke((int)m_eSocket); break;
            case UnionSkillUI.eSkillState.Under: Say(TOO_YOUNG); break;
            case UnionSkillUI.eSkillState.UnderUnionLevel: Say(TOO_FEW_LEVELS); break;
            case UnionSkillUI.eSkillState.Open: NetworkManager.Instance?.cq_unionskill_equip(row.Meta_id); break;
            default: Say(NOT_OPEN); break;
        }
    }

    static void Say(int text) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text));
}
