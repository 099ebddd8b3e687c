using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.Wire;
using skill_meta;

namespace Ardo.Combat;

/// <summary>A skill in the list: name, level, and whether it is equipped.</summary>
public sealed class SkillUI_SkillListItem : Row<skill_data>
{
    public Sprite m_sprSkillIcon = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbNote = null!, m_lbLockLevel = null!, m_labelPlateCount = null!;
    public Node m_objEquip = null!, m_objSelect = null!, m_objLock = null!, m_objPlate = null!, m_objBadgeIcon = null!;

    /// <summary>The square frame of passive role skills. All other skills have a round frame.</summary>
    public Node m_objFrameSquare = null!;

    /// <summary>The skill's level in proportion to its maximum.</summary>
    public Bar m_barLevel = null!;

    /// <summary>The level-up effect. It restarts whenever its node is activated.</summary>
    public Node m_objEffectLevelUp = null!;

    public void UpdateLevel(bool showEffect)
    {
        int level = SkillManager.Instance.GetSkillInfo(Data.Meta_id)?.Skill_level_index ?? 1;
        m_lbLevel.Text = $"Lv.{level}";
        m_barLevel.SetValue((float)level / Math.Max(1, Data.SkillLevels?.Count ?? 1), notify: false);
        m_objEffectLevelUp.Active = false;
        m_objEffectLevelUp.Active = showEffect;
    }

    public void UpdateEquip() =>
        m_objEquip.Active = !m_objLock.Active && SkillManager.Instance.IsEquipSkill(Node.GetAbove<SkillUI_SkillList>()?.DeckCodeIndex ?? -1, Data.Meta_id);

    public void UpdateBadge() => m_objBadgeIcon.Active = SkillManager.Instance.IsActiveBadge(Data);

    /// <summary>Marks the selected skill. It can also be selected in a deck slot, so the list's own selection isn't used.</summary>
    public void UpdateFrame() => m_objSelect.Active = Node.GetAbove<SkillUI_SkillList>()?.SelectedMetaId == Data.Meta_id;

    protected override void Show(skill_data skill)
    {
        (m_sprSkillIcon.SpriteName, m_lbName.Text, m_lbNote.Text) = (skill.IconPath, skill.Meta_name, skill.Meta_note);
        m_objFrameSquare.Active = skill.SkillType == SkillType_e.RolePassive;
        int plates = DataManager.Instance.Access<Equip>().GetSkillPlateInfo(skill.Meta_id).Count;
        m_labelPlateCount.Text = $"{plates}";
        m_objPlate.Active = plates > 0 && skill.SkillType is SkillType_e.Active or SkillType_e.RelateActive or SkillType_e.Special;
        bool locked = DataManager.Instance.Player?[SyncVar.UNIT_LEVEL] < skill.LevelLimit;
        m_objLock.Active = locked;
        m_lbLevel.Node.Active = m_barLevel.Node.Active = !locked;
        m_lbLockLevel.Text = $"Lv.{skill.LevelLimit}";
        UpdateLevel(showEffect: false);
        UpdateEquip();
        UpdateBadge();
        UpdateFrame();
    }

    protected override void ShowChosen(bool chosen)
    {
    }

    [Bound]
    void OnClickSelect() => MessageSender.Instance.SkillSelectItem(SkillUI.eSelectType.List, Data, Data.SkillType, Data.Role_type, Data.Weapon_type, 0);
}
