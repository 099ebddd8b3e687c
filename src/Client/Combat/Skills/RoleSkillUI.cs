/*
 * Keeps a bar of slots in step with the open role skills that SkillManager returns for each slot
 * index. Messages about shots and role changes, and the debuff event of BuffManager, update the
 * slots, while Update checks each frame for changed skills and for whether they can be used now.
 * Cool-downs are stored in CoolTime under the skill's id; the slots are only told which entry to
 * show.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The bar with the skills of the player's role, shown in the field and in runs with roles.</summary>
public sealed class RoleSkillUI : UIBase2D
{
    /// <summary>Offset of the auto-equip notice while this bar is open, in UI units.</summary>
    static readonly Vector3 s_aboveTheBar = new(0, 100, 0);

    public List<HUDRoleSkillSlot> m_listSlot = [];

    static PCController? Pc => UnitManager.Instance?.PC;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RoleSkill;

    public override void Initialize()
    {
        SetSkillIcon(bRoleChange: false);
        On<Message.GameShotSkillRole>(message => Shot(message.nIndex));
        On<Message.MenuChangeCharacterRole>(() => SetSkillIcon(bRoleChange: true));
        // Destroy must remove this handler again, or BuffManager would keep calling a destroyed
        // bar.
        BuffManager.Instance?.OnSendDeBuffInfo += OnSendDeBuffInfo;
    }

    public override void Destroy() => BuffManager.Instance?.OnSendDeBuffInfo -= OnSendDeBuffInfo;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public void SetSkillIcon(bool bRoleChange)
    {
        for (int i = 0; i < m_listSlot.Count; i++)
        {
            HUDRoleSkillSlot slot = m_listSlot[i];
            // Slots are initialized only by the first call, from Initialize; refreshes and role
            // changes pass true and skip this.
            if (!bRoleChange) slot.Initialize();
            slot.Index = i;
            slot.UpdateIcon(true);
            slot.SetVisible(slot.HasSkill);
        }
    }

    /// <summary>Starts the cool-down of a role skill.</summary>
    public void SetStartCoolTime(int nIndex)
    {
        if (SkillManager.Instance.GetOpenRoleSkill(nIndex) is not { } skill) return;
        // Stored before Shot, which hands the slot only the type and skill id, not the duration.
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Skill, skill.Meta_id, skill.CoolTime);
        Shot(nIndex);
    }

    public void Shot(int nIndex)
    {
        if (SkillManager.Instance.GetOpenRoleSkill(nIndex) is { } skill)
            m_listSlot.ElementAtOrDefault(nIndex)?.SetCoolTime(CoolTime.eTYPE.Skill, skill.Meta_id);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        MessageSender.Instance.GameEquipAutoPosition(s_aboveTheBar);
    }

    protected override void OnClose()
    {
        base.OnClose();
        MessageSender.Instance.GameEquipAutoPosition(Vector3.Zero);
    }

    protected override void OnRefresh() => SetSkillIcon(bRoleChange: true);

    protected override void Update()
    {
        if (Pc is not { } pc) return;
        // Depends on the character alone, so it is read once for all slots; each skill then adds
        // its own check.
        bool ready = pc.canActiveSkillShotFrame();
        // The skills may have changed while the bar is open, so the icons are updated.
        if (m_listSlot.Exists(slot => SkillManager.Instance.GetOpenRoleSkill(slot.Index) != slot.Skill)) SetSkillIcon(bRoleChange: true);
        foreach (HUDRoleSkillSlot slot in m_listSlot)
            if (slot.Skill is { } skill) slot.SetPossible(ready && pc.p_UnitState.IsSkillChangePossible(skill));
    }

    void OnSendDeBuffInfo(StatType_e type, bool bAttach)
    {
        if (type != StatType_e.State_Silence) return;
        // A slot is silenced only while the debuff is attached and its skill can't be used under
        // it. When the debuff ends, or without a character (null == false is false), the slot is
        // released.
        foreach (HUDRoleSkillSlot slot in m_listSlot)
            slot.SetSilence(bAttach && Pc?.p_UnitData.IsPossibleSkillOnLock(SkillManager.Instance.GetOpenRoleSkill(slot.Index)) == false);
    }
}
