/*
 * Presents one guild skill as a row and sends the requests to use it or raise its level. BuffItem
 * joins the skill's table row with the guild's state, and Show draws the icon, time and texts from
 * it before ShowDeeds sets up the two buttons. The click handlers only send a request; they don't
 * change the row themselves.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using ardo_define_guild;
using ardo_msg_guild;
using buff_meta;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows a guild skill with its effect and remaining time; the guild master can activate and upgrade it.</summary>
public sealed class GuildSkillItem : Ui.Row<GuildSkillItem.BuffItem>
{
    const int LEVEL = 52000210, FROM_LEVEL = 57620, USE = 52000227, RAISE = 52000228, HIGHEST = 52000229, NEEDS_LEVEL = 57179, TOO_DEAR = 57187,
        IS_AT_WORK = 900973291, MASTER_ONLY = 57193;

    public Sprite m_sprIconImg = null!;

    /// <summary>Covers the icon as the skill's time runs out.</summary>
    public Sprite m_sprCooltimeGage = null!;

    /// <summary>The remaining time, or the guild level that unlocks the skill.</summary>
    public Label m_lbApplyTime = null!;

    /// <summary>
    /// These widgets are optional: the null-conditional assignments skip those that are null, so a
    /// row can do with just the icon, the gauge and the time.
    /// </summary>
    public Label? m_lbGuildSkillName, m_lbGuildSkillLevel, m_lbGuildSkillDesc, m_lbUseGold, m_lbGrowConditionPrice, m_lbGrowConditionLevel;
    public Button? m_btnBuyUsedSkill, m_btnSkillGrowPossible;
    public Node? m_objLockBuySkill;

    /// <summary>A guild skill and its state; <c>buffInfo</c> is null if the guild has never used it.</summary>
    public sealed record BuffItem(buff_data buffMeta, guild_buff? buffInfo, int GuildLevel)
    {
        /// <summary>
        /// Zero-based index into the level list, so texts show Step + 1. A skill that was never
        /// used has step 0 and appears as level 1.
        /// </summary>
        public int Step => buffInfo?.Level_index ?? 0;

        /// <summary>
        /// Null if the table has no entry for this step; callers then fall back to 0 or skip the
        /// comparison.
        /// </summary>
        public BuffLevelData? Level => buffMeta.Level_data_list?.ElementAtOrDefault(Step);

        /// <summary>
        /// With 5 levels, step 3 has a next one (4 &lt; 5), but step 4 doesn't (5 &lt; 5 is false).
        /// </summary>
        public bool HasNext => Step + 1 < (buffMeta.Level_data_list?.Count ?? 0);

        public TimeSpan Left => buffInfo is null ? TimeSpan.Zero : TimeManager.GetRemainTimeSpan(new(buffInfo.End_time));

        /// <summary>
        /// Depends on the level passed to All, whereas IsGuildTooYoung looks at the level of the
        /// player's own guild.
        /// </summary>
        public bool IsLocked => GuildManager.IsLock(GuildUnlockType_e.Buff, buffMeta.Meta_id, GuildLevel);

        /// <summary>Returns all skills of a guild in the order of the table.</summary>
        public static IEnumerable<BuffItem> All(List<guild_buff> known, int guildLevel) => (GuildLookups.GuildMetaData?.Buffs ?? [])
            .Select(row => MetaTable.Instance.Get<buff_data>(row.Buff_meta_id)).OfType<buff_data>()
            .Select(row => new BuffItem(row, known.Find(buff => buff.Buff_meta_id == row.Meta_id), guildLevel));
    }

    /// <summary>
    /// Changes with the skill or its step, but not as the remaining time runs down.
    /// </summary>
    protected override object? Subject => (Data?.buffMeta.Meta_id, Data?.Step);

    protected override void Show(BuffItem data)
    {
        m_sprIconImg.SpriteName = data.buffMeta.IconPath ?? "";
        // Duration_time is in milliseconds: with 15,000 of 60,000 left, the fill is 1 - 0.25 =
        // 0.75. The minimum of 1 prevents a division by zero when the duration is missing or 0.
        m_sprCooltimeGage.FillAmount = 1 - (float)(data.Left.TotalMilliseconds / Math.Max(1, data.Level?.Duration_time ?? 0));
        m_lbApplyTime.Text = data.IsLocked ? LocalizeText.Translation(FROM_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.Buff, data.buffMeta.Meta_id))
            : data.Left > TimeSpan.Zero ? UiFormat.LongClock(data.Left) : "";
        m_objLockBuySkill?.Active = data.IsLocked;
        m_lbGuildSkillName?.Text = data.buffMeta.BuffName;
        m_lbGuildSkillLevel?.Text = LocalizeText.Translation(LEVEL, data.Step + 1);
        m_lbGuildSkillDesc?.Text = BuffManager.GetBuffDescription(data.buffMeta, data.Step + 1);
        ShowDeeds(data);
    }

    /// <summary>Shows the prices to everybody, though only the guild master can pay them. Disabled buttons show the reason when they are pressed.</summary>
    void ShowDeeds(BuffItem data)
    {
        // The use button is hidden while the skill is locked or still running. The upgrade button
        // stays visible in both cases and gives the reason instead.
        m_btnBuyUsedSkill?.Active = !data.IsLocked && data.Left <= TimeSpan.Zero;
        m_btnBuyUsedSkill?.DisabledReason = PriceProblem(data.Level?.Guild_use_gold);
        m_lbUseGold?.Text = LocalizeText.Translation(USE, UiFormat.Number(data.Level?.Guild_use_gold));
        m_btnSkillGrowPossible?.Active = data.HasNext;
        m_btnSkillGrowPossible?.DisabledReason = LevelUpProblem(data);
        m_lbGrowConditionPrice?.Text = LocalizeText.Translation(RAISE, UiFormat.Number(data.Level?.Guild_levelup_gold));
        // The guild level needed for the next step is stored with the current step.
        string level = data.HasNext ? LocalizeText.Translation(NEEDS_LEVEL, data.Level?.Need_guild_level ?? 0) : LocalizeText.Translation(HIGHEST);
        m_lbGrowConditionLevel?.Text = data.HasNext && IsGuildTooYoung(data) ? $"[FF7A5E]{level}[-]" : level;
    }

    /// <summary>
    /// A comparison with null is false, so missing level or guild data doesn't count as too young.
    /// A true result therefore also means that Level isn't null, which LevelUpProblem relies on.
    /// </summary>
    static bool IsGuildTooYoung(BuffItem data) => data.Level?.Need_guild_level > GuildManager.Instance.GuildInfo?.Level;

    /// <summary>
    /// An empty string means that nothing stands in the way. A null price never counts as too dear.
    /// </summary>
    static string PriceProblem(long? gold) =>
        !GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master) ? LocalizeText.Translation(MASTER_ONLY)
        : GuildManager.Instance.GetGuildMoneyGold() < gold ? LocalizeText.Translation(TOO_DEAR)
        : "";

    /// <summary>
    /// The first obstacle that applies is the one shown, with the price checked last.
    /// </summary>
    static string LevelUpProblem(BuffItem data) =>
        !GuildManager.Instance.CheckPermission(GuildMemberGrade_e.Master) ? LocalizeText.Translation(MASTER_ONLY)
        : data.IsLocked ? LocalizeText.Translation(FROM_LEVEL, GuildManager.GetUnlockLevel(GuildUnlockType_e.Buff, data.buffMeta.Meta_id))
        : data.Left > TimeSpan.Zero ? LocalizeText.Translation(IS_AT_WORK)
        : IsGuildTooYoung(data) ? LocalizeText.Translation(NEEDS_LEVEL, data.Level!.Need_guild_level)
        : PriceProblem(data.Level?.Guild_levelup_gold);

    [Bound]
    void OnClickUseGuildSkill()
    {
        // Sends nothing if the check fails.
        if (GuildManager.CheckWaitAndShowMessage()) NetworkManager.Instance?.cq_guild_buff_use(Data.buffMeta.Meta_id);
    }

    [Bound]
    void OnClickSkillLevelUp()
    {
        if (GuildManager.CheckWaitAndShowMessage()) NetworkManager.Instance?.cq_guild_buff_levelup(Data.buffMeta.Meta_id, Data.Step + 1);
    }
}
