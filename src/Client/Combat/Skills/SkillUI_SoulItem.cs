/*
 * Draws one row of the soul list in one of two states, open or locked. Show looks up the skill
 * behind the row's soul, switches between the contents and the lock, and then calls UpdateEquip
 * and UpdateBadge, which the list also calls alone when only those marks change. A click goes
 * through the list's choice to SkillUI_Soul.SelectSoulSkill, and the equip button sends a request
 * through SkillManager.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using quest_meta;
using skill_meta;
using soul_meta;

namespace Ardo.Combat;

/// <summary>A soul skill with its permanent stats, or the quest that unlocks it.</summary>
public sealed class SkillUI_SoulItem : Row<soul_data>
{
    /// <summary>
    /// Text that takes the quest's name. LockedReason puts "?" there if the soul or its quest isn't
    /// found.
    /// </summary>
    const int COMES_WITH = 23561;

    public Node m_objLock = null!, m_objContents = null!, m_objSelect = null!, m_objSkillEquiped = null!, m_objBadgeIcon = null!, m_objEffectLevelUp = null!;
    public Sprite m_sprSoulBg = null!, m_sprSkillIcon = null!;
    public Label m_lbSkillLevel = null!, m_lbSkillName = null!, m_lbPassive = null!, m_lbLockText = null!;
    public Button m_btnSkillEquip = null!;

    skill_data? SkillMeta => MetaTable.Instance.Get<skill_data>(Data.Skill_meta_id);

    /// <summary>Returns the text with the quest that unlocks a soul skill.</summary>
    internal static string LockedReason(soul_data? soul) =>
        LocalizeText.Translation(COMES_WITH, MetaTable.Instance.Get<quest_data>(soul?.Quest_meta_id ?? 0)?.Meta_name ?? "?");

    /// <summary>
    /// Reads m_objContents, so Show must set that node first. A locked row gets neither the
    /// equipped mark nor the equip button, and without a player no row counts as worn.
    /// </summary>
    public void UpdateEquip()
    {
        bool worn = DataManager.Instance.Player?[SyncVar.PC_EQUIP_SOULSKILL_META_ID] == Data.Skill_meta_id;
        (m_objSkillEquiped.Active, m_btnSkillEquip.Node.Active) = (worn && m_objContents.Active, !worn && m_objContents.Active);
    }

    public void UpdateBadge() => m_objBadgeIcon.Active = SkillManager.Instance.IsActiveBadge(SkillMeta);

    public void ShowLevelUpEffect()
    {
        // Switching the node off first restarts an effect that is still active.
        m_objEffectLevelUp.Active = false;
        m_objEffectLevelUp.Active = true;
    }

    protected override void Show(soul_data soul)
    {
        // Stops an effect left from earlier use of the row. ShowLevelUpEffect therefore has to run
        // after Show.
        m_objEffectLevelUp.Active = false;
        // Without a skill row, everything below keeps its previous state.
        if (SkillMeta is not { } skill) return;
        bool open = SkillManager.IsSoulOpen(skill);
        (m_objContents.Active, m_objLock.Active) = (open, !open);
        int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1;
        (m_sprSoulBg.SpriteName, m_sprSkillIcon.SpriteName, m_lbSkillName.Text, m_lbSkillLevel.Text) = (soul.Image_path, skill.IconPath,
            skill.Meta_name, $"Lv.{level}");
        Stat names = DataManager.Instance.Access<Stat>();
        m_lbPassive.Text = string.Join(", ", SkillSoulUI_AbilityCompnent.ValuesOf(skill, level, checkSpirit: false)
            .Select(stat => $"{names.GetStatName(stat.Key)} +{Stat.GetStatValueString(names.GetStatNotationType(stat.Key), stat.Value)}"));
        m_lbLockText.Text = LockedReason(soul);
        Node.Get<Button>()?.DisabledReason = open ? "" : m_lbLockText.Text;
        UpdateEquip();
        UpdateBadge();
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    /// <summary>Selects the soul skill. If it is selected already, its preview plays again.</summary>
    [Bound]
    void OnClickSelect()
    {
        // ShowChosen sets m_objSelect, so its state tells whether this row is the chosen one.
        if (m_objSelect.Active) SkillUI_Soul.SelectSoulSkill(Data);
        else Choose();
    }

    /// <summary>Asks the server to equip the soul skill; the server checks whether the character has it.</summary>
    [Bound]
    void OnClickEquip()
    {
        // No mark is set here. UpdateEquip takes it from the player's PC_EQUIP_SOULSKILL_META_ID
        // when it next runs.
        if (SkillMeta is { } skill) SkillManager.ReqSkillEquip(skill.Meta_id, SKILL_DECK_e.MAX, 0);
    }
}
