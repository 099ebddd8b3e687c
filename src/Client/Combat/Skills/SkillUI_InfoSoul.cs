/*
 * Fills the panel for one soul skill and leads on to its level-up. UpdateInfo stores the skill,
 * reads its present level from SkillManager and hands the two costs of that level to the
 * RequireItem entries, then decides whether the button works or which reason it gives. The click
 * handler uses the skill stored there. Each RequireItem draws an item or a currency and keeps the
 * item and tooltip row for its own click, which Initialize hooks up.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using money_meta;
using skill_meta;
using tooltip_meta;

namespace Ardo.Combat;

/// <summary>Details of the selected soul skill: its stats, and what the next level costs.</summary>
public sealed class SkillUI_InfoSoul : Component
{
    const int BEST = 55058, NOT_ENOUGH = 53059;

    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbLevel = null!, m_lbInfo = null!, m_lbLevelUpDisable = null!;
    public SkillSoulUI_AbilityCompnent m_abilityComponent = null!;
    public Button m_btnLevelUp = null!;
    /// <summary>
    /// Needs at least two entries, because UpdateInfo fills indexes 0 and 1.
    /// </summary>
    public List<RequireItem> m_requireItems = [];

    skill_data? m_skillMeta;

    public void Initialize() => m_requireItems.ForEach(item => item.Initialize());

    public void UpdateInfo(skill_data skill)
    {
        m_skillMeta = skill;
        int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1;
        (m_sprIcon.SpriteName, m_lbName.Text, m_lbInfo.Text, m_lbLevel.Text) = (skill.IconPath, skill.Meta_name, skill.Meta_note, $"Lv.{level}");
        m_abilityComponent.UpdateAbility(skill, level);
        // Levels count from 1 and rows from 0, so a skill at level 3 takes its costs from row 2. A
        // missing row gives a default step instead of an exception.
        SkillLevelDamage step = skill.SkillLevels?.ElementAtOrDefault(level - 1) ?? new();
        m_requireItems[0].Set(step.RequireType1, step.RequireValue1, step.RequireCount1, step.RequireType1_tooltip_meta_id);
        m_requireItems[1].Set(step.RequireType2, step.RequireValue2, step.RequireCount2, step.RequireType2_tooltip_meta_id);
        // The check stands before open so that it runs for locked skills too; with the operands
        // swapped, best might be unassigned on the next line.
        bool open = SkillManager.IsSoulOpen(skill), can = SkillManager.Instance.CheckSoulSkillLevelUp(skill, out bool best) && open;
        m_lbLevelUpDisable.Text = open ? LocalizeText.Translation(best ? BEST : NOT_ENOUGH) : SkillUI_SoulItem.LockedReason(SkillManager.GetSoulMeta(skill));
        m_btnLevelUp.DisabledReason = can ? "" : m_lbLevelUpDisable.Text;
        m_lbLevelUpDisable.Node.Active = !can;
    }

    /// <summary>Opens the window with the chance of success. Only that window starts the level-up.</summary>
    [Bound]
    void OnClickLevelUp()
    {
        // Does nothing until UpdateInfo has supplied a skill.
        if (m_skillMeta is { } skill)
            UIManager.Instance?.Open<SkillSoulUI_LevelUpPopup, SkillSoulUI_LevelUpPopup.SoulLevelUpParam>(eUI_TYPE.SkillSoulLevelUpPopup, new(skill.Meta_id));
    }

    /// <summary>An item or currency that a level-up needs, and how much of it the player has.</summary>
    public sealed class RequireItem
    {
        public Node m_objRoot = null!;
        public Sprite m_sprBg = null!, m_sprMoney = null!;
        public TextureWidget m_texIcon = null!;
        public Label m_lbCount = null!;
        public Button m_btnSelect = null!;

        item_data? m_item;
        tooltip_data? m_tooltipMeta;

        public void Initialize() => m_btnSelect.Clicked.Add(OnClickSelect);

        public void Set(RequireType_e type, int value, int count, int tooltip)
        {
            m_tooltipMeta = MetaTable.Instance.Get<tooltip_data>(tooltip);
            // The type decides what value means. For ItemMetaId it is the item's id and count is
            // the amount needed; otherwise value is itself the price and count is ignored.
            item_data? item = type == RequireType_e.ItemMetaId ? MetaTable.Instance.Get<item_data>(value) : null;
            money_type_e money = InventoryManager.GetSkillRequireMoneyType(type);
            m_item = item;
            // An entry with neither an item row nor a currency is hidden, as when a level has only
            // one cost.
            m_objRoot.Active = item is not null || money != 0;
            m_btnSelect.isEnabled = item is not null;
            (m_sprBg.Node.Active, m_texIcon.Node.Active, m_sprMoney.Node.Active) = (item is not null, item is not null, item is null);
            (long have, long need) = item is null ? (GameDataFunc.GetMoneyValue(money), value) : (ItemManager.GetItemTotalCount(value), count);
            m_texIcon.Texture = ItemManager.GetIconTexture(item);
            if (item is not null) m_sprBg.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(item.Grade);
            else if (money != 0) m_sprMoney.SpriteName = GameDataFunc.GetMoneyImgName(money);
            // Currencies show only the price, because the player's balance is at the top of the window.
            m_lbCount.Text = item is null ? UiFormat.Number(need) : UiFormat.Price(have, need);
            // Only a currency turns to the disabled colour: a price of 500 with a balance of 300
            // does. For an item, both amounts go to UiFormat.Price and the label keeps PRICE_ABLE.
            m_lbCount.Color = item is null && have < need ? ConfigData.UIColor.PRICE_DISABLE : ConfigData.UIColor.PRICE_ABLE;
        }

        /// <summary>Shows the item's tooltip if the skill's row names one; else its details and where to get it.</summary>
        void OnClickSelect()
        {
            string type = m_item is null ? "" : GameDataFunc.GetItemTypeString(m_item);
            if (m_tooltipMeta is { } tip) ItemTipUI.ShowTooltipWithHide(tip.ToolTip_name ?? "", tip.ToolTip_note ?? "", type);
            else ItemDetailInfoUI_Making.Show(m_item);
        }
    }
}
