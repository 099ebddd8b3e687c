/*
 * Lets the player compare the advanced jobs of the character's class, take or change one, and open
 * its advanced skills. UpdateInfo collects the fitting jobs and selects the current one, and
 * ShowJob pairs the job's advanced skills with the normal skills they replace. Choosing a skill
 * sends a message to the skill window, which calls back UpdateSkillInfo for the texts and
 * requirements. One button serves the first job, a change of job and the opening of a skill;
 * UpdateJobButtonState and OnClickChageJob tell these cases apart by the current and the selected
 * job. The window must set m_UsedPoint before the button is drawn.
 */
using ardo_define;
using ardo_msg_area;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using changejob_meta;
using character_meta;
using money_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The tab for advanced jobs: the jobs of the character's class, and the advanced skills of each.</summary>
public sealed class SkillUI_Ex : Component
{
    const string SHOW_DETAIL_INFOS = "SkillEx_UI_Show_Detail_Infos";
    const int FIRST_TITLE = 900980670, FIRST_TEXT = 900981913, OTHER_TITLE = 900980672, OTHER_TEXT = 900981912, POINTS_LEFT = 900981914;
    const int LOCK_INFO = 900983229, MISSING = 900983231, MET = 900983232, DAMAGE = 21207, FROM_LEVEL = 900994949;

    /// <summary>The first of three consecutive texts: active, linked and special skills.</summary>
    const int ACTIVE = 84807;

    public UIToggleGroup m_SecondJobType = null!;

    /// <summary>Icons on the job tabs. Only that of the character's own job is lit.</summary>
    public List<Sprite> m_sprOnIcon = [];

    public List<Label> m_lbOnName = [];
    public Sprite m_sprSelectedIcon = null!, m_sprSecondJobWeaponIcon = null!;
    public Label m_lbSecondJobName = null!, m_lbSecondJobDiscription = null!, m_lbSecondJobWeaponName = null!;
    public Node m_objSelectInfo = null!;
    public RowPool<ExSkill> m_exSkillViews = null!;
    public Label m_lbSelectSkillName = null!, m_lbSelectSkillDicscription = null!, m_lbSelectSkillAbility = null!;
    public Node m_objLockInfo = null!;
    public Label m_lbLockInfo = null!, m_lbNeedLevel = null!, m_lbNeedSkillLevel = null!;
    public Button m_btnExChange = null!;
    public Node m_objFormerText = null!, m_objChangeText = null!, m_objExOpenText = null!;
    public Label m_lbSkillPoint = null!;
    public Button m_btnDetail = null!;

    /// <summary>The icons of the detail button for the folded and the open panel.</summary>
    public List<Node> m_objDetail = [];

    /// <summary>Shows which requirements of the selected skill aren't met yet.</summary>
    public Node m_objDetailInfo = null!;

    DetailPanel m_detail = null!;
    List<changejob_data> m_jobList = [];
    /// <summary>
    /// Index of the displayed job in m_jobList and of its toggle. Selected gives null if the index
    /// is outside the list.
    /// </summary>
    int m_SelectType;

    /// <summary>Points that are spent on weapon skills; set by the skill window.</summary>
    public int m_UsedPoint { get; set; }

    static IPlayerUnit? Player => DataManager.Instance.Player;

    /// <summary>
    /// 0 means that the character has no advanced job yet.
    /// </summary>
    static int CurrentJob => Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0;

    static ConfigManager.chagejob Rules => ConfigManager.Instance.config.changejob;

    changejob_data? Selected => m_jobList.ElementAtOrDefault(m_SelectType);

    public void Initialize()
    {
        UIBase2D window = Node.GetAbove<UIBase2D>()!;
        window.On<Message.SkillChangeJob>(ChangeJobEffectStart);
        window.On(m_exSkillViews.Chosen, static ex => MessageSender.Instance.SkillSelectExItem(ex.Skill, isPreview: true));
        m_SecondJobType.SetEvent(OnChangeType);
        m_detail = new(m_objDetailInfo, m_objDetail, SHOW_DETAIL_INFOS);
    }

    public void UpdateInfo()
    {
        character_data? row = MetaTable.Instance.Get<character_data>(Player?.UnitMetaData.Unit_ex_meta_id ?? 0);
        // A job without a specific sex is open to all characters of the class. The position in
        // this list is also the index of the job's toggle.
        m_jobList = [.. MetaTable.Instance.All<changejob_data>()
            .Where(job => job.JobType == row?.JobType && (job.Sex is 0 or sex_e._END || job.Sex == row?.Sex))];
        for (int i = 0; i < m_SecondJobType.Count; i++)
        {
            // Hides the toggles beyond the number of jobs: with two jobs, toggles 0 and 1 stay
            // visible.
            m_SecondJobType.SetActiveToggle(i, i < m_jobList.Count);
            if (m_jobList.ElementAtOrDefault(i) is not { } job) continue;
            (m_sprOnIcon[i].SpriteName, m_lbOnName[i].Text) = (job.ChangeJob_ClassIcon.Trim(), job.Meta_name);
            m_sprOnIcon[i].Color = Color.White with { A = job.Meta_id == CurrentJob ? 1 : 0.5f };
        }
        // FindIndex gives -1 for a character without an advanced job; the first job is then
        // displayed.
        m_SelectType = Math.Max(0, m_jobList.FindIndex(job => job.Meta_id == CurrentJob));
        // The check raises no event, since ShowJob is called directly in the next step.
        m_SecondJobType.Check(m_SelectType, bUseEvent: false);
        ShowJob();
    }

    public void UpdateSkillInfo(skill_data? skill)
    {
        // If no row has this skill, FirstOrDefault gives an empty record, whose Skill is null. The
        // pattern catches this case, so the texts stay as they are.
        if (skill is null || m_exSkillViews.Data.FirstOrDefault(ex => ex.Skill == skill) is not { Skill: not null } ex) return;
        (m_lbSelectSkillName.Text, m_lbSelectSkillDicscription.Text) = (skill.Meta_name, skill.Meta_note);
        // Levels count from 1 and the list of steps from 0. A skill without a record is described
        // with the values of level 1, at index 0.
        int level = SkillManager.Instance.GetSkillInfo(skill.Meta_id, isBaseInfo: true)?.Skill_level_index ?? 1;
        m_lbSelectSkillAbility.Text = skill.SkillLevels?.ElementAtOrDefault(level - 1) is { } step
            ? LocalizeText.Translation(DAMAGE, step.Damage, step.DamageLastAdd) : "";
        m_objLockInfo.Active = !SkillManager.Instance.IsUnlockExSkill(skill.Meta_id);
        m_lbLockInfo.Text = WhatOpens(ex);
        m_lbNeedLevel.Text = Missing(ex.MissingLevels);
        m_lbNeedSkillLevel.Text = Missing(ex.MissingSteps);
        UpdateJobButtonState();
    }

    /// <summary>
    /// An empty record has no requirements, which happens when no row is chosen, so its text is
    /// empty.
    /// </summary>
    static string WhatOpens(ExSkill ex) => ex.Need is null ? ""
        : LocalizeText.Translation(LOCK_INFO, ex.Need.NeedLevel, MetaTable.Instance.Get<skill_data>(ex.Normal)?.Meta_name, ex.Need.NeedSkillLevel);

    /// <summary>
    /// Zero and negative numbers both mean met: at level 50 with a required level of 45 the count
    /// is -5.
    /// </summary>
    static string Missing(int count) => count < 1 ? LocalizeText.Translation(MET) : LocalizeText.Translation(MISSING, count);

    void OnChangeType(int index, bool value)
    {
        // Before UpdateInfo has filled the list there is no job to show.
        if (!value || m_jobList.Count == 0) return;
        m_SelectType = index;
        ShowJob();
    }

    void ShowJob()
    {
        if (Selected is not { } job) return;
        (m_sprSelectedIcon.SpriteName, m_lbSecondJobName.Text, m_lbSecondJobDiscription.Text) = (job.ChangeJob_ClassIcon.Trim(), job.Meta_name,
            $"{job.Meta_note}\n{job.Description}");
        // The skill details are shown only for the character's own job; other jobs can be viewed
        // without them.
        m_objSelectInfo.Active = job.Meta_id == CurrentJob;
        // The lists of advanced and normal skills are joined before the filter, because an advanced skill and the normal skill that it replaces have the same
        // index.
        ExSkill[] skills = [.. (job.ExSkillList ?? []).Zip(job.NormalSkillList ?? [])
            .Select(pair => new ExSkill(MetaTable.Instance.Get<skill_data>(pair.First.Exskill_meta_id)!, pair.Second, pair.First))
            .Where(ex => ex.Skill?.Milestone.IsReached() == true).OrderBy(ex => PlaceOf(ex.Skill.SkillType))];
        // The weapon shown for the job is that of its first skill after sorting. If no skill is
        // available, the previous weapon stays.
        if (skills is [var first, ..])
            (m_lbSecondJobWeaponName.Text, m_sprSecondJobWeaponIcon.SpriteName) = (GameDataFunc.GetWeaponTypeName(first.Skill.Weapon_type),
                SkillUI.WeaponIcon(first.Skill.Weapon_type));
        m_exSkillViews.Fill(skills);
        // A row that is already chosen is announced again, because the details must follow the new
        // job. Otherwise a row is chosen here, and the handler set in Initialize sends the
        // message.
        if (m_exSkillViews.HasChosen) MessageSender.Instance.SkillSelectExItem(m_exSkillViews.ChosenData.Skill, isPreview: true);
        else m_exSkillViews.Choose(_ => true);
        UpdateJobButtonState();
    }

    void UpdateJobButtonState()
    {
        // Can be negative once more points are spent than needed, which is why the checks below
        // ask for at least 1.
        int left = Rules.changejob_need_skill_point - m_UsedPoint;
        // Without a displayed job, the comparison gives false even for a character without a job,
        // because null isn't equal to 0.
        bool none = CurrentJob == 0, own = Selected?.Meta_id == CurrentJob, has = own
            && SkillManager.Instance.IsUnlockExSkill(m_exSkillViews.ChosenData.Skill?.Meta_id ?? 0);
        // The button disappears once the chosen skill of the own job is unlocked, as nothing is
        // left to do for it.
        m_btnExChange.Node.Active = !has;
        // The first reason that applies is shown. A first job needs the points and then the level:
        // with 100 points needed and 70 spent, the text names 30. The negated comparison also
        // counts a missing player as too low. For the own job, the requirements of the chosen
        // skill are named; a change to another job gets no reason here.
        m_btnExChange.DisabledReason = none && left >= 1 ? LocalizeText.Translation(POINTS_LEFT, UiFormat.Number(left))
            : none && !(Player?.Level >= Rules.changejob_need_level) ? LocalizeText.Translation(FROM_LEVEL, Rules.changejob_need_level)
            : none || !own || m_exSkillViews.ChosenData.CanOpen ? "" : WhatOpens(m_exSkillViews.ChosenData);
        (m_objFormerText.Active, m_objChangeText.Active, m_objExOpenText.Active) = (none, !none && !own, !none && own);
        m_lbSkillPoint.Node.Active = none && left >= 1;
        m_lbSkillPoint.Text = LocalizeText.Translation(POINTS_LEFT, UiFormat.Number(left));
    }

    [Bound]
    void OnClickChageJob()
    {
        if (Selected is not { } job) return;
        // The current job decides what the click means: without one the player confirms a first
        // job, on the own job the chosen skill is opened, and on another job a paid change is
        // offered.
        if (CurrentJob == 0)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(FIRST_TITLE), LocalizeText.Translation(FIRST_TEXT, job.Meta_name), () => ChangeJob(job));
        else if (CurrentJob == job.Meta_id)
        {
            // The request names the normal skill that is replaced, not the advanced one. It is
            // sent only if the requirements are met.
            if (m_exSkillViews.ChosenData is { CanOpen: true } ex) NetworkManager.Instance?.cq_change_job_skill_info(ex.Normal);
        }
        else
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(OTHER_TITLE), LocalizeText.Translation(OTHER_TEXT), () => ChangeJob(job),
                ePopUpType: MsgBoxUI.ePOPUP_TYPE.ExChange)
        {
            text1 = UiFormat.Number(Rules.rechangejob_need_prive_value), text3 = job.Meta_name, moneyType = money_type_e.diamond,
        });
    }

    /// <summary>Returns the place of a skill type in lists of advanced skills, which are grouped by type.</summary>
    internal static int PlaceOf(SkillType_e type) => Array.IndexOf(SkillUI_Info.TYPES_WITH_POINT_BONUS, type);

    /// <summary>Returns the name of a skill type, as on the window's tabs.</summary>
    internal static string TypeName(SkillType_e type) => PlaceOf(type) is >= 0 and var place ? LocalizeText.Translation(ACTIVE + place) : "";

    [Bound]
    void OnClickDetail() => m_detail.Toggle();

    static void ChangeJob(changejob_data job)
    {
        // The first job costs nothing. A later change is sent only if the check of the diamond
        // price succeeds.
        if (CurrentJob == 0 || InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, Rules.rechangejob_need_prive_value))
            NetworkManager.Instance?.cq_change_job(job.Meta_id);
    }

    /// <summary>Plays the animation of the new job, then opens the result window.</summary>
    void ChangeJobEffectStart(Message.SkillChangeJob message)
    {
        SkillUI_Ex_Ani? rise = UIManager.Instance?.Open<SkillUI_Ex_Ani, SkillUI_Ex_Ani.SkillUI_Ex_Ani_Param>(
            eUI_TYPE.SkillExAni, new(MetaTable.Instance.Get<changejob_data>(message.changeID)?.ChangeJob_ClassIcon.Trim() ?? ""));
        // If the animation window can't be opened, the result is shown at once, so the player sees
        // it in either case.
        if (rise is null) ShowResult(message);
        else rise.Run(() => ShowResult(message));
    }

    void ShowResult(Message.SkillChangeJob message)
    {
        UIManager.Instance?.Open<SkillUI_Ex_Result, SkillUI_Ex_Result.ExSkillResultParam>(eUI_TYPE.SkillExResult, new(message.currentID, message.changeID));
        // Rebuilds the tab so that the lit icon, the selected job and the button follow the
        // player's current job.
        UpdateInfo();
    }

    /// <summary>An advanced skill, the id of the normal skill that it replaces, and its requirements.</summary>
    public readonly record struct ExSkill(skill_data Skill, int Normal, exSkillInfo Need)
    {
        /// <summary>
        /// Looked up anew at each access by the normal skill's id, so the requirements follow
        /// level-ups without rebuilding the rows.
        /// </summary>
        Skillinfo? Record => SkillManager.Instance.GetSkillInfo(Normal);

        public int MissingLevels => Need.NeedLevel - (Player?.Level ?? 0);

        /// <summary>
        /// Gives 0 if there is no record of the normal skill, so this number alone doesn't show
        /// that the skill can be opened; CanOpen checks the record separately.
        /// </summary>
        public int MissingSteps => Record is { } record ? Need.NeedSkillLevel - record.Skill_level_index : 0;

        /// <summary>
        /// The test for Skill comes first and stops the evaluation for an empty record, whose Need
        /// is null and would make MissingLevels fail.
        /// </summary>
        public bool CanOpen => Skill is not null && Record is not null && MissingLevels < 1 && MissingSteps < 1;
    }
}
