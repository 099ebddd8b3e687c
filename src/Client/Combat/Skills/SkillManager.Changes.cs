using ardo_define;
using ardo_msg_area;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using changejob_meta;
using mobileunit_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Combat;

// Changes of the player's skills: by server messages, by a change of job, and by transformations.
public sealed partial class SkillManager
{
    List<Skillinfo>? m_listSkillInfoBackup;
    int m_backupWeaponNum = -1, m_updateSkillMetaId;
    bool m_isTransformed;

    /// <summary>
    /// Skill records of the character itself. The server's messages refer to these records even while the character is transformed and uses other skills.
    /// </summary>
    List<Skillinfo> Own => m_listSkillInfoBackup ?? m_listSkillInfo;

    static changejob_data? Job => MetaTable.Instance.Get<changejob_data>(Player?[SyncVar.PC_CHANGEJOB_META_ID] ?? 0);

    /// <summary>Returns the id of the normal skill that an advanced skill replaces. For any other skill, returns its own id.</summary>
    public static int GetNoramlSkillMetaid(int nSkillMetaID) => Replaced(Job, nSkillMetaID) is > 0 and var id ? id : nSkillMetaID;

    public bool IsUnlockExSkill(int exSkillID) => MetaTable.Instance.Get<skill_data>(exSkillID) is not null && Record(exSkillID) is not null;

    /// <summary>
    /// Applies levels and slots from the server. An advanced skill takes over the record of the normal skill that it replaces. During a transformation, this
    /// changes the records of the character itself, which are used again afterwards.
    /// </summary>
    public void SetSkillData(IEnumerable<Skillinfo> listSkillInfo)
    {
        m_dicDeck.Clear();
        foreach (Skillinfo told in listSkillInfo)
        {
            if (Known(told.Skill_meta_id) is { } known)
                (known.Equip_infos, known.Skill_level_index) = (told.Equip_infos ?? known.Equip_infos, told.Skill_level_index);
            if (Replaced(Job, told.Skill_meta_id) is not (> 0 and var normal) || Known(normal) is not { } old) continue;
            (old.Skill_meta_id, old.Skill_level_index, old.Equip_infos) = (told.Skill_meta_id, told.Skill_level_index, told.Equip_infos);
            if (!m_isTransformed) Replace(normal, told.Skill_meta_id);
        }
        UpdateBadage();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);

        Skillinfo? Known(int metaId) => Own.Find(record => record.Skill_meta_id == metaId);
    }

    public void AddSkillData(Skillinfo? skillInfo)
    {
        if (skillInfo is null) return;
        List<Skillinfo> own = Own;
        int at = own.FindIndex(record => record.Skill_meta_id == skillInfo.Skill_meta_id);
        if (at < 0) own.Add(skillInfo);
        else own[at] = skillInfo;
        OnRecordsChanged();
    }

    public void RemoveSkillData(int skillMetaId)
    {
        if (Own.RemoveAll(record => record.Skill_meta_id == skillMetaId) > 0) OnRecordsChanged();
    }

    /// <summary>Updates a skill's level. Windows are notified by <see cref="UpdateSkillUIInfo"/>, after the skill points are deducted.</summary>
    public void UpdateSkillData(int nMetaID, int nLevel)
    {
        if (MetaTable.Instance.Get<skill_data>(nMetaID) is not { } skill) return;
        Skillinfo? record = Own.Find(record => record.Skill_meta_id == nMetaID);
        bool changed = record is not null && record.Skill_level_index != nLevel;
        record?.Skill_level_index = (short)nLevel;
        if (skill.SkillType == SkillType_e.Soul)
        {
            UpdateBadage();
            MessageSender.Instance.SkillLevelUpSoulResult(changed, nMetaID);
            return;
        }
        m_updateSkillMetaId = nMetaID;
        MessageSender.Instance.SkillBuffCheck(skill.SkillType, skill.SkillLevels?.ElementAtOrDefault(nLevel - 1)?.RequireValue1 ?? 0);
    }

    /// <summary>Notifies windows of the skill that was levelled up last. Each level-up is reported only once.</summary>
    public void UpdateSkillUIInfo()
    {
        if (Record(m_updateSkillMetaId) is { } record) MessageSender.Instance.SkillLevelUp(record.Skill_meta_id, record.Skill_level_index);
        m_updateSkillMetaId = 0;
        UpdateBadage();
        if (UIManager.Instance?.GetOpenWindow(eUI_TYPE.Skill) is { } window) window.Refresh();
    }

    public void ResetSkill()
    {
        foreach (Skillinfo record in Own.Where(record => MetaTable.Instance.Get<skill_data>(record.Skill_meta_id)?.SkillType != SkillType_e.Soul))
        {
            record.Skill_level_index = 1;
            MessageSender.Instance.SkillLevelUp(record.Skill_meta_id, 1);
        }
        MessageSender.Instance.SkillReset();
        MessageSender.Instance.SkillListRefresh();
        UpdateBadage();
    }

    public void ChangeJobSkillInfo(sn_change_job_skill_info packet)
    {
        foreach (change_job_skill_info pair in packet.Change_job_skill_infos ?? [])
        {
            if (Own.Find(record => record.Skill_meta_id == pair.Sour_skill_meta_id) is not { } record) continue;
            record.Skill_meta_id = pair.Des_skill_meta_id;
            if (!m_isTransformed) Replace(pair.Sour_skill_meta_id, pair.Des_skill_meta_id);
        }
        m_dicDeck.Clear();
        ShowChangedSlots();
        UpdateBadage();
    }

    public static void ReqSkillRoleChange(Role_e changeRole)
    {
        if (Player?[SyncVar.PC_ROLE] != (int)changeRole) NetworkManager.Instance?.cq_skill_character_role_change(changeRole);
    }

    public static void ChangeCharacterRole(Role_e role)
    {
        ShowChangedSlots();
        MessageSender.Instance.SkillChangeRole(role);
    }

    /// <summary>Replaces the skills when the character transforms, and restores them when it turns back.</summary>
    public void TransformSkill()
    {
        bool before = m_isTransformed;
        m_isTransformed = Player?[SyncVar.UNIT_META_ID_DISPLAY] > 0;
        if (m_isTransformed && !before) (m_backupWeaponNum, CurWeaponNum, m_listSkillInfoBackup) = (CurWeaponNum, WEAPON_NUM_FIRST, m_listSkillInfo);
        else if (!m_isTransformed && before)
            (CurWeaponNum, m_backupWeaponNum, m_listSkillInfo, m_listSkillInfoBackup) = (m_backupWeaponNum, -1, m_listSkillInfoBackup ?? [], null);
        if (m_isTransformed) TakeForeignSkills();
        else InitOwnSkills();
        // Skills that were learned during the transformation couldn't be put into the deck until now.
        if (before) AutoEquipSkill();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    /// <summary>Loads the skills of the character's class, each replaced by its advanced version if the player has that.</summary>
    void InitOwnSkills() => InitSkillList([.. (Character?.Initial_skills ?? []).Select(Learned)], Character?.Weapon_type1 ?? 0);

    /// <summary>Returns the advanced skill that has replaced a normal skill; the normal skill itself if none has.</summary>
    int Learned(int normal) => m_listSkillInfo.Find(record => Replaced(Job, record.Skill_meta_id) == normal)?.Skill_meta_id ?? normal;

    static void ShowChangedSlots()
    {
        for (int i = 0; i < ACTIVE_SLOTS; i++) MessageSender.Instance.GameUpdateSkillData(i);
        MessageSender.Instance.GameChangeSpecialSkill();
    }

    static int Replaced(changejob_data? job, int learned)
    {
        int at = job?.ExSkillList?.FindIndex(skill => skill.Exskill_meta_id == learned) ?? -1;
        return at < 0 ? 0 : job!.NormalSkillList?.ElementAtOrDefault(at) ?? 0;
    }

    int BaseSkill(int learned) => MetaTable.Instance.GetContainerIter<changejob_data>()
        .Where(job => Character is null || job.Value.JobType == Character.JobType).Select(job => Replaced(job.Value, learned)).FirstOrDefault(id => id > 0);

    void Replace(int from, int to)
    {
        if (MetaTable.Instance.Get<skill_data>(to) is { } skill) p_dicSkill.TryAdd(to, skill);
        p_dicSkill.Remove(from);
    }

    void OnRecordsChanged()
    {
        m_dicDeck.Clear();
        if (!m_isTransformed) UpdateBadage();
        MessageSender.Instance.GameValidateSkillSlot(0, bSwapChange: false);
    }

    /// <summary>Loads the skills of the unit that the character is transformed into, and puts them into the first deck in their order.</summary>
    void TakeForeignSkills()
    {
        unit_data? unit = MetaTable.Instance.Get<unit_data>(Player![SyncVar.UNIT_META_ID_DISPLAY]);
        List<skill_data> skills = [.. (MetaTable.Instance.Get<mobileunit_data>(unit?.Mobileunit_meta_id ?? 0)?.AiBossSkillGroups ?? [])
            .SelectMany(SkillIds).Select(id => MetaTable.Instance.Get<skill_data>(id)).OfType<skill_data>()];
        m_listSkillInfo = [.. skills.Where(skill => skill.SkillType is SkillType_e.Active or SkillType_e.Special or SkillType_e.RelateActive)
            .GroupBy(skill => skill.SkillType).SelectMany(kind => kind.Select((skill, i) => NewRecord(skill.Meta_id, s_dicSlots[kind.Key].First + i)))];
        InitSkillList(skills.Select(skill => skill.Meta_id), skills.LastOrDefault()?.Weapon_type ?? 0);
    }

    static int[] SkillIds(BossSkillGroupAI group) =>
    [
        group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03, group.Skill_meta_id04, group.Skill_meta_id05,
        group.Skill_meta_id06, group.Skill_meta_id07, group.Skill_meta_id08, group.Skill_meta_id09, group.Skill_meta_id10,
    ];
}
