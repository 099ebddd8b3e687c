/*
 * Drives the details of one selected skill: texts, damage, level-up button, point bonus and
 * plates, plus the start of its preview. Initialize has to run first; after that UpdateInfo
 * handles normal and soul skills, while UpdateExInfo and SelectExSkill handle the panel for
 * advanced jobs. Both paths store the selection in m_skillMeta, which the button handlers and the
 * preview code read later. Level-ups are only requested from the server here, and the display
 * reads the current level from SkillManager at each update.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using character_meta;
using characterlevel_meta;
using money_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The right side of the skill window: details and preview of the selected skill.</summary>
public sealed partial class SkillUI_Info : Component
{
    const string SHOW_DETAIL_INFOS = "Skill_UI_Show_Detail_Infos", MAX = "MAX";
    const int DAMAGE = 21207, COOL_TIME = 21219, NEEDS_LEVEL = 21221, STEP_NEEDS_LEVEL = 21222, RAISE_MORE = 21223, RAISE_TO = 21224;
    const int UNLOCK_CODITION = 900970989, ADDED_BUFF_LEVEL = 900970992, ADDED_BUFF_NEXT_LEVEL = 900970993, Added_BUFF_MAX_LEVEL = 55058;

    /// <summary>Skill types that grant a bonus for points spent in them.</summary>
    public static readonly SkillType_e[] TYPES_WITH_POINT_BONUS = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special];

    static readonly Color ENABLE_DESCRIPTION = new(1, 0.953f, 0.839f), DISABLE_DESCRIPTION = new(0.741f, 0.663f, 0.471f);

    /// <summary>The panels for normal skills, soul skills and advanced jobs; one is visible at a time.</summary>
    public List<Node> m_objRoots = [];

    public Node m_objInfo = null!, m_objSkillView = null!, m_objCooltime = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbLevel = null!, m_lbName = null!, m_lbInfo = null!, m_lbDamage = null!, m_lbCooltime = null!;

    /// <summary>Explains how linked skills are used; shown only for them.</summary>
    public Node m_objLinked = null!;

    /// <summary>The damage at the next level.</summary>
    public Label m_lbNextDamage = null!;

    public Button m_btnLevelUp = null!, m_btnLevelUpMax = null!;
    public Sprite m_sprLevelUpIcon = null!;
    public Label m_lbLevelUpName = null!, m_lbLevelUpCost = null!;

    /// <summary>Shown instead of the level-up button, with the reason why a level-up isn't possible.</summary>
    public Node m_btnLevelUpLimit = null!;

    public Label m_lbLevelUpLimit = null!;
    public Node m_objAddTitle = null!, m_objRoleTitle = null!, m_objLock = null!;

    /// <summary>The bonus for points spent on the skill's type, described for the first and for the second role.</summary>
    public List<Label> m_lbRoleDescriptions = [];

    /// <summary>
    /// Needs at least as many entries as m_lbRoleDescriptions, because the loops index both lists
    /// with the same i.
    /// </summary>
    public List<Sprite> m_sprRoleIcons = [];

    /// <summary>The bonus level that the player has reached, and the points needed for the next level.</summary>
    public List<Label> m_lbAbility = [];

    public Label m_lbUnLockCondition = null!;
    public Button m_btnDetail = null!, m_btnPlate = null!;
    public Node m_objDetailInfo = null!;

    /// <summary>The icons of the detail button for the folded and the open panel.</summary>
    public List<Node> m_objDetailIcon = [];

    public Label m_labelPlateCount = null!;
    public Sprite m_sprPlate = null!;
    public SkillUI_PlateList m_plateList = null!;
    public SkillUI_InfoSoul m_infoSoul = null!;

    /// <summary>
    /// The current selection, or null if there is none. UpdateInfo and SelectExSkill write it; the
    /// level-up and play handlers do nothing while it is null.
    /// </summary>
    skill_data? m_skillMeta;
    DetailPanel m_detail = null!;

    /// <summary>Points spent on each skill type of <see cref="TYPES_WITH_POINT_BONUS"/>; set by the skill window.</summary>
    public int[] m_usedSkillPoint { get; set; } = [0, 0, 0];

    /// <summary>
    /// Without a player this is 0, so a skill with a LevelLimit above 0 counts as out of reach.
    /// </summary>
    static int Level => DataManager.Instance.Player?[SyncVar.UNIT_LEVEL] ?? 0;

    static character_data? Character =>
        DataManager.Instance.Player is { } player ? MetaTable.Instance.Get<character_data>(player.UnitMetaData.Unit_ex_meta_id) : null;

    /// <summary>
    /// Creates m_detail, which IsShowDetail and OnClickDetail use without a null check, and the
    /// preview stage, without which every play request is ignored.
    /// </summary>
    public void Initialize()
    {
        m_btnPlate.Clicked.Add(() => m_plateList.Node.Active = !m_plateList.Node.Active);
        m_detail = new(m_objDetailInfo, m_objDetailIcon, SHOW_DETAIL_INFOS);
        m_infoSoul.Initialize();
        m_plateList.Initialize();
        m_plateList.Node.Active = false;
        CreateStage();
        ShowRoot(0);
    }

    /// <summary>Shows a skill, and demonstrates it if <paramref name="playSkill"/> is true.</summary>
    public void UpdateInfo(skill_data? skill, bool playSkill)
    {
        ShowRoot(0);
        // Hidden first, so that the early returns below leave no details of the previous skill on
        // screen.
        m_objInfo.Active = m_objSkillView.Active = false;
        // Stored before the null check, so that clearing the selection also stops the handlers
        // from acting on the old skill.
        m_skillMeta = skill;
        if (skill is null) return;
        if (skill.SkillType == SkillType_e.Soul)
        {
            ShowRoot(1);
            m_plateList.Node.Active = false;
            // Has to be active before OnClickPlaySkill, which returns at once while the view is
            // hidden.
            m_objSkillView.Active = true;
            m_infoSoul.UpdateInfo(skill);
            // Soul skills show their effect on each update; playSkill isn't consulted in this
            // branch.
            OnClickPlaySkill();
            return;
        }
        if (SkillManager.Instance.GetSkillInfo(skill.Meta_id) is not { } record) return;
        int level = record.Skill_level_index;
        m_objInfo.Active = m_objSkillView.Active = true;
        (m_sprIcon.SpriteName, m_lbName.Text, m_lbInfo.Text, m_lbLevel.Text) = (skill.IconPath, skill.Meta_name, skill.Meta_note, $"Lv.{level}");
        m_objLinked.Active = skill.SkillType == SkillType_e.RelateActive;
        SetDamageCooltime(skill, level);
        UpdateLevelUpButton(skill, level);
        UpdateAddedBuff(skill);
        UpdatePlates(skill);
        // Comes last because it may start playback, which needs m_skillMeta set and m_objSkillView
        // active.
        UpdateStage(skill, playSkill);
    }

    /// <summary>Updates the details of the displayed skill.</summary>
    public void RefreshInfo()
    {
        // UpdateInfo switches to root 0, so a refresh while root 2 is open would throw the player
        // out of the panel for advanced jobs.
        if (m_skillMeta is not null && !m_objRoots[2].Active) UpdateInfo(m_skillMeta, playSkill: false);
    }

    /// <summary>Highlights the chosen role's description and dims the other. A role skill has only one, which is always in effect.</summary>
    public void UpdateDescriptionInfo(int tabType, int roleNum)
    {
        for (int i = 0; i < m_lbRoleDescriptions.Count; i++)
        {
            bool on = i == roleNum || tabType == (int)SkillUI.eTabType.Role;
            m_lbRoleDescriptions[i].Color = on ? ENABLE_DESCRIPTION : DISABLE_DESCRIPTION;
            m_sprRoleIcons[i].Color = on ? Color.White : Color.White with { A = 0.5f };
        }
    }

    public void UpdateExInfo()
    {
        ShowRoot(2);
        m_objInfo.Active = m_objSkillView.Active = false;
        // Ends the effect that a previously selected soul skill may have left running on the
        // stage.
        m_stage?.StopBerserkEffect();
    }

    public void SelectExSkill(skill_data? skill, bool isPreview)
    {
        // Set before the call below, because OnClickPlayExSkill takes the skill from this field
        // and not from an argument.
        m_skillMeta = skill;
        m_btnPlaySkill2.Node.Active = isPreview && skill is not null;
        if (skill is not null && isPreview) OnClickPlayExSkill();
    }

    public bool IsShowDetail() => m_detail.IsOpen;

    /// <summary>
    /// Returns whether additional points reach a new bonus level. <paramref name="level"/> is the highest bonus level reached, counted from 0.
    /// </summary>
    public bool IsBuffLevelUp(SkillType_e skillType, int current, int nextPoint, out bool isFirstLevelUp, out int level)
    {
        (isFirstLevelUp, level) = (false, 0);
        if (nextPoint <= current) return false;
        bool reached = false;
        // Goes through all thresholds and keeps the last one that lies above current and not above
        // nextPoint. With thresholds 10, 20 and 30, going from 5 to 20 passes steps 0 and 1: level
        // is 1, isFirstLevelUp is true and the result is true. Going from 10 to 15 passes none and
        // returns false.
        foreach ((int step, int points) in Thresholds(skillType).Index())
        {
            if (current >= points) continue;
            if (step == 0) isFirstLevelUp = true;
            if (nextPoint < points) continue;
            (level, reached) = (step, true);
        }
        return reached;
    }

    /// <summary>Returns the points at which a skill type's bonus levels start; empty for types without a bonus.</summary>
    static List<int> Thresholds(SkillType_e skillType)
    {
        ConfigManager.SkillAddAbility all = ConfigManager.Instance.config.skill_add_ability;
        List<ConfigManager.SkillAdd> steps = skillType switch
        {
            SkillType_e.Active => all.Active,
            SkillType_e.RelateActive => all.RelateActive,
            SkillType_e.Special => all.Special,
            _ => [],
        };
        // Keeps the order of the configuration. The callers rely on ascending points, since they
        // treat the position in the list as the bonus level.
        return [.. steps.Select(step => step.accumulate_point)];
    }

    void ShowRoot(int shown)
    {
        // Index 0 is the panel for normal skills, 1 for soul skills and 2 for advanced jobs.
        for (int i = 0; i < m_objRoots.Count; i++) m_objRoots[i].Active = i == shown;
    }

    void SetDamageCooltime(skill_data skill, int level)
    {
        List<SkillLevelDamage> steps = skill.SkillLevels ?? [];
        bool strikes = skill.SkillType is not (SkillType_e.RoleGeneral or SkillType_e.RolePassive);
        // Levels count from 1 and the list from 0: level 3 reads steps[2]. A level outside the
        // list falls back to the last entry.
        SkillLevelDamage? now = steps.ElementAtOrDefault(level - 1) ?? steps.LastOrDefault();
        m_lbDamage.Node.Active = strikes;
        m_lbDamage.Text = strikes && now is not null ? LocalizeText.Translation(DAMAGE, now.Damage, now.DamageLastAdd) : "";
        // With the shift by one, steps[level] is already the next level. The check against Count
        // leaves the text empty at the last level.
        m_lbNextDamage.Text = strikes && level < steps.Count ? LocalizeText.Translation(DAMAGE, steps[level].Damage, steps[level].DamageLastAdd) : "";
        // Whole seconds only: 1500 gives 1, and 800 gives 0, which hides the cooldown.
        int seconds = skill.CoolTime / 1000;
        m_objCooltime.Active = seconds > 0;
        m_lbCooltime.Text = LocalizeText.Translation(COOL_TIME, seconds);
    }

    void UpdateLevelUpButton(skill_data skill, int level)
    {
        List<SkillLevelDamage> steps = skill.SkillLevels ?? [];
        bool can = false;
        // The reasons are tested in order: the character's level is too low for the skill, the
        // skill has no further level, and only then the conditions of the next step. This order
        // also guarantees that steps[level] exists in the last branch.
        if (Level < skill.LevelLimit) m_lbLevelUpLimit.Text = LocalizeText.Translation(NEEDS_LEVEL, skill.LevelLimit);
        else if (level >= steps.Count) m_lbLevelUpLimit.Text = MAX;
        else
        {
            // Money is left out on purpose of this check: if only money is short, the button stays
            // visible and the colours, icon and reason below show the shortage.
            can = SkillManager.Instance.CheckLevelUp(skill, checkMoney: false);
            m_lbLevelUpLimit.Text = Level < MetaTable.Instance.All<characterlevel_data>().Count()
                ? LocalizeText.Translation(STEP_NEEDS_LEVEL, steps[level].RequireLevel) : MAX;
        }
        (m_btnLevelUp.Node.Active, m_btnLevelUpLimit.Active) = (can, !can);
        // Both buttons get the same reason. If a level-up is possible, it is replaced below by the
        // message about the price.
        m_btnLevelUp.DisabledReason = m_btnLevelUpMax.DisabledReason = can ? "" : m_lbLevelUpLimit.Text;
        if (!can) return;
        (RequireType_e type, int price) = SkillSteps.PriceOf(skill, level, level + 1);
        money_type_e money = InventoryManager.GetSkillRequireMoneyType(type);
        bool enough = InventoryManager.CheckEnoughPrice(money, price);
        m_btnLevelUp.DisabledReason = m_btnLevelUpMax.DisabledReason = GameDataFunc.GetShortagePriceMsg(money, price);
        m_lbLevelUpName.Color = m_lbLevelUpCost.Color = enough ? ConfigData.UIColor.CAN_APPLY : ConfigData.UIColor.CAN_NOT_APPLY;
        m_lbLevelUpCost.Text = $"{price}";
        m_sprLevelUpIcon.SpriteName = enough ? GameDataFunc.GetMoneyImgName(money) : GameDataFunc.GetMoneyDisableTextureName(money);
    }

    /// <summary>Shows the bonus for points spent on the skill's type.</summary>
    void UpdateAddedBuff(skill_data skill)
    {
        List<int> thresholds = Thresholds(skill.SkillType);
        // Slots follow the order of TYPES_WITH_POINT_BONUS. For another type IndexOf gives -1 and
        // slot 0 is read, which has no effect because its threshold list is empty.
        int used = m_usedSkillPoint[Math.Max(0, Array.IndexOf(TYPES_WITH_POINT_BONUS, skill.SkillType))];
        // With thresholds 10, 20 and 30 and 25 points used, reached and level are both 2. With 5
        // points reached is 0, so the bonus is locked, and level is raised to 1. Types without
        // thresholds use the skill's own level instead.
        int reached = thresholds.Count(points => points <= used), level = thresholds.Count == 0
            ? SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index ?? 1 : Math.Max(1, reached);
        bool locked = thresholds.Count > 0 && reached == 0;
        string kind = SkillManager.GetBuffSkillTypeText(skill.SkillType);
        (Role_e, Role_e) roles = (Character?.Role1 ?? 0, Character?.Role2 ?? 0);
        // No thresholds means that the buff belongs to the skill's own role, so only the first
        // description and icon are shown.
        bool ofRole = thresholds.Count == 0;
        for (int i = 0; i < m_lbRoleDescriptions.Count; i++)
        {
            Role_e role = i == 0 ? roles.Item1 : roles.Item2;
            m_lbRoleDescriptions[i].Text = GetDescription(skill, role, level);
            m_sprRoleIcons[i].SpriteName = GameDataFunc.GetRolTypeIcon(ofRole ? skill.Role_type : role);
            m_lbRoleDescriptions[i].Node.Active = m_sprRoleIcons[i].Node.Active = !locked && (i == 0 || !ofRole);
        }
        (m_objAddTitle.Active, m_objRoleTitle.Active, m_objLock.Active) = (!locked && !ofRole, ofRole, locked);
        // The lock text names the points for the first threshold and previews the level 1 bonus of
        // the first role, with its line breaks replaced by spaces.
        m_lbUnLockCondition.Text = locked
            ? $"{LocalizeText.Translation(UNLOCK_CODITION, kind, thresholds[0])}\n{GetDescription(skill, roles.Item1, 1).Replace('\n', ' ')}" : "";
        m_lbAbility[0].Text = ofRole || locked ? "" : LocalizeText.Translation(ADDED_BUFF_LEVEL, level);
        // Reached also indexes the next threshold: 2 reached points to the third. At the last
        // level that index would be past the end, so the maximum text is chosen first.
        m_lbAbility[1].Text = ofRole || locked ? "" : reached == thresholds.Count ? LocalizeText.Translation(Added_BUFF_MAX_LEVEL)
            : LocalizeText.Translation(ADDED_BUFF_NEXT_LEVEL, kind, UiFormat.Ratio(used, thresholds[reached]));
    }

    /// <summary>
    /// Gives one line for each buff, or an empty string if the skill has none for the role.
    /// </summary>
    static string GetDescription(skill_data skill, Role_e role, int level) =>
        string.Join("\n", (MetaTable.Instance.GetSkillRoleBuff(skill.Meta_id, role) ?? []).Select(buff => BuffManager.GetBuffDescription(buff, level)));

    void UpdatePlates(skill_data skill)
    {
        bool takes = TYPES_WITH_POINT_BONUS.Contains(skill.SkillType);
        int count = takes ? DataManager.Instance.Access<Equip>().GetSkillPlateInfo(skill.Meta_id).Count : 0;
        m_btnPlate.Node.Active = takes;
        // Closes an open plate list when the skill takes no plates, but doesn't open a closed one.
        m_plateList.Node.Active &= m_btnPlate.Node.Active;
        m_sprPlate.Color = count > 0 ? ConfigData.UIColor.CAN_APPLY : DISABLE_DESCRIPTION;
        m_labelPlateCount.Text = $"{count}";
        m_plateList.Set(skill);
    }

    [Bound]
    void OnClickLevelUp()
    {
        // Sends the level to reach, not the increase: at level 3 the request is for 4. Nothing is
        // sent at the last level or for a skill without a record.
        if (m_skillMeta is { SkillLevels: { } steps } skill && SkillManager.Instance.GetSkillInfo(skill.Meta_id)?.Skill_level_index is { } level
            && level < steps.Count)
            NetworkManager.Instance?.cq_skill_levelup(skill.Meta_id, level + 1);
    }

    /// <summary>Asks whether to buy as many levels as the character's level and points allow.</summary>
    [Bound]
    void OnClickLevelUpMax()
    {
        if (m_skillMeta is not { SkillLevels: { } steps } skill || SkillManager.Instance.GetSkillInfo(skill.Meta_id) is not { } record
            || record.Skill_level_index >= steps.Count) return;
        int from = record.Skill_level_index, to = from;
        money_type_e money = InventoryManager.GetSkillRequireMoneyType(SkillSteps.PriceOf(skill, from, from + 1).Money);
        // The entry steps[to] holds the condition for rising from level to to the one after it,
        // and the price covers the whole range from the current level. At skill level 3 and
        // character level 30, with required levels 20, 30 and 35 for the next steps and enough
        // money, the loop stops at 5.
        while (to < steps.Count && Level >= steps[to].RequireLevel
            && InventoryManager.CheckEnoughPrice(money, SkillSteps.PriceOf(skill, from, to + 1).Amount)) to++;
        int more = to - from;
        // Only opens the question; the request to the server is in the callback handed to the box.
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(RAISE_MORE), LocalizeText.Translation(RAISE_TO, skill.Meta_name, to), money, SkillSteps.PriceOf(skill, from, to).Amount,
            () => NetworkManager.Instance?.cq_skill_levelup(skill.Meta_id, record.Skill_level_index + more)));
    }

    [Bound]
    void OnClickDetail() => m_detail.Toggle();
}
