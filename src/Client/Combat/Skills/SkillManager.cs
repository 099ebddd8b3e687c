using ardo_msg_area;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using buff_meta;
using character_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>The skills of the player's character, sorted by type, with their levels and slots from the server.</summary>
public sealed partial class SkillManager : Singleton<SkillManager>, IDestroyable
{
    public const int WEAPON_NUM_FIRST = 0, WEAPON_NUM_SECOND = 1, BASE_ACTIVE_SKILL_COUNT = 3;

    readonly Dictionary<int, List<skill_data>> m_dicNormalSkill = [], m_dicSpecialSkill = [], m_dicSkillOpenLevel = [];
    readonly Dictionary<SkillType_e, List<skill_data>> m_dicExtraSkill = [];
    readonly Dictionary<int, buff_data> m_dicSoulBuff = [];

    /// <summary>The server's records (level and slots) of all deck skills and soul skills.</summary>
    List<Skillinfo> m_listSkillInfo = [];

    /// <summary>All skills that can be put into a deck, by id.</summary>
    public Dictionary<int, skill_data> p_dicSkill { get; } = [];

    /// <summary><see cref="WEAPON_NUM_FIRST"/> while the character holds the first weapon type of his class, else <see cref="WEAPON_NUM_SECOND"/>.</summary>
    public int CurWeaponNum { get; private set; }

    static IPlayerUnit? Player => DataManager.Instance.Player;

    static character_data? Character => Player is { } player ? MetaTable.Instance.Get<character_data>(player.UnitMetaData.Unit_ex_meta_id) : null;

    /// <summary>Loads the skills of a character that has just entered the world.</summary>
    public void Initialize()
    {
        (m_listSkillInfo, m_listSkillInfoBackup, m_isTransformed) = ([], null, false);
        UpdateWeaponNum();
        InitOwnSkills();
        if (Player?[SyncVar.UNIT_META_ID_DISPLAY] > 0) TransformSkill();
    }

    public void Destroy()
    {
        p_dicSkill.Clear();
        m_dicSkillOpenLevel.Clear();
        m_dicNormalSkill.Clear();
        m_dicSpecialSkill.Clear();
        m_dicExtraSkill.Clear();
        m_dicDeck.Clear();
        m_listUnlock.Clear();
        (m_listSkillInfo, m_listSkillInfoBackup, m_isTransformed, CurWeaponNum, m_backupWeaponNum) = ([], null, false, -1, -1);
    }

    /// <summary>Sorts the skills by type; within a type, skills of the given weapon come first. Existing records are kept.</summary>
    public void InitSkillList(IEnumerable<int> listSkill, WeaponType_e weaponType)
    {
        m_dicDeck.Clear();
        p_dicSkill.Clear();
        m_dicNormalSkill.Clear();
        m_dicSpecialSkill.Clear();
        m_dicExtraSkill.Clear();
        m_dicSoulBuff.Clear();
        foreach (int id in listSkill)
        {
            if (MetaTable.Instance.Get<skill_data>(id) is { } skill && skill.Milestone.IsReached()) Sort(skill, weaponType);
        }
        foreach ((SkillType_e type, List<skill_data> skills) in m_dicExtraSkill.ToArray())
        {
            // The button for a weapon swap shows the weapon to change to, so the swap skills of the other weapon come first.
            bool first(skill_data skill) => (skill.Weapon_type == weaponType) != (type == SkillType_e.Swap);
            m_dicExtraSkill[type] = [.. skills.OrderByDescending(first)];
        }
        CollectSouls();
    }

    public void UpdateWeaponNum()
    {
        WeaponType_e? held = ItemManager.GetWeaponDataFromDbID(DataManager.Instance.Access<Equip>().GetWeapon(1))?.Weapon_type;
        CurWeaponNum = held is null || held == Character?.Weapon_type1 ? WEAPON_NUM_FIRST : WEAPON_NUM_SECOND;
    }

    public void Swap() => UpdateWeaponNum();

    /// <summary>
    /// Returns the record of a skill; null for none. With <paramref name="isBaseInfo"/>, an advanced skill without a record returns the record of the skill
    /// that it would replace: a normal skill, or the advanced skill that the player's present job has put in its place.
    /// </summary>
    public Skillinfo? GetSkillInfo(int metaId, bool isBaseInfo = false) =>
        Record(metaId) ?? (isBaseInfo && BaseSkill(metaId) is > 0 and var id ? Record(Learned(id)) : null);

    /// <summary>Returns a normal attack of the current weapon, by its position in the combo.</summary>
    public skill_data? GetNormalSkill(int index) => GetNormalSkillWithWeapon(CurWeaponNum, index);

    public skill_data? GetNormalSkillWithWeapon(int weaponNum, int index) => m_dicNormalSkill.GetValueOrDefault(weaponNum)?.ElementAtOrDefault(index);

    /// <summary>Returns the icon of a weapon's first normal attack.</summary>
    public string NormalIcon(WeaponType_e weapon) =>
        GetNormalSkillWithWeapon(weapon == Character?.Weapon_type1 ? WEAPON_NUM_FIRST : WEAPON_NUM_SECOND, 0)?.IconPath ?? "";

    public int GetNormalSkillCount() => m_dicNormalSkill.GetValueOrDefault(CurWeaponNum)?.Count ?? 0;

    /// <summary>
    /// Returns the character's skill of a type that isn't put into decks, such as dodge or counter. If each weapon has its own skill, returns that of the
    /// current weapon.
    /// </summary>
    public skill_data? GetExtraSkill(SkillType_e type) => m_dicExtraSkill.GetValueOrDefault(type) switch
    {
        [var only] => only,
        [_, _] both => both.ElementAtOrDefault(CurWeaponNum),
        _ => null,
    };

    /// <summary>Returns a skill by its index among the skills of a type that isn't put into decks.</summary>
    public skill_data? GetExtraSkillByIndex(SkillType_e type, int index) => m_dicExtraSkill.GetValueOrDefault(type)?.ElementAtOrDefault(index);

    public List<skill_data> GetAllSpecialSkill()
    {
        IEnumerable<skill_data> learned = Job?.ExSkillList?.Select(skill => MetaTable.Instance.Get<skill_data>(skill.Exskill_meta_id)).OfType<skill_data>()
            ?? [];
        return [.. m_dicSpecialSkill.Values.SelectMany(skills => skills).Concat(learned.Where(skill => skill.SkillType == SkillType_e.Special)).Distinct()];
    }

    /// <summary>Returns the skills that the character learns at a level.</summary>
    public List<skill_data> GetListOpenSkill(int nLevel) => m_dicSkillOpenLevel.GetValueOrDefault(nLevel) ?? [];

    /// <summary>Returns the buff that represents a soul skill; null for none.</summary>
    public buff_data? GetSoulSkillBuffMeta(int skillMetaId) => m_dicSoulBuff.GetValueOrDefault(skillMetaId);

    public static soul_meta.soul_data? GetSoulMeta(skill_data skillMeta) =>
        MetaTable.Instance.All<soul_meta.soul_data>().FirstOrDefault(soul => soul.Skill_meta_id == skillMeta.Meta_id);

    /// <summary>Returns the name of a skill type, as used in the descriptions of buffs.</summary>
    public static string GetBuffSkillTypeText(SkillType_e skillType) => LocalizeText.Translation(skillType switch
    {
        SkillType_e.Active => 21210,
        SkillType_e.RelateActive => 21211,
        SkillType_e.Special => 21212,
        _ => 0,
    });

    static void Append<TKey>(Dictionary<TKey, List<skill_data>> lists, TKey key, skill_data skill)
        where TKey : notnull
    {
        if (!lists.TryGetValue(key, out List<skill_data>? list)) lists[key] = list = [];
        list.Add(skill);
    }

    Skillinfo? Record(int metaId) => m_listSkillInfo.Find(record => record.Skill_meta_id == metaId);

    void Sort(skill_data skill, WeaponType_e weaponType)
    {
        int weapon = skill.Weapon_type == weaponType ? WEAPON_NUM_FIRST : WEAPON_NUM_SECOND;
        if (skill.SkillType == SkillType_e.Normal) Append(m_dicNormalSkill, weapon, skill);
        else if (!s_dicSlots.ContainsKey(skill.SkillType)) Append(m_dicExtraSkill, skill.SkillType, skill);
        else
        {
            p_dicSkill[skill.Meta_id] = skill;
            if (skill.SkillType == SkillType_e.Special) Append(m_dicSpecialSkill, weapon, skill);
            AddRecord(skill.Meta_id);
            if (!GetListOpenSkill(skill.LevelLimit).Contains(skill)) Append(m_dicSkillOpenLevel, skill.LevelLimit, skill);
        }
    }

    /// <summary>Collects the soul skills. Each is represented by its first buff that depends on fighting spirit.</summary>
    void CollectSouls()
    {
        foreach (int id in MetaTable.Instance.GetContainerIter<soul_meta.soul_data>().Select(soul => soul.Value.Skill_meta_id))
        {
            if (MetaTable.Instance.Get<skill_data>(id) is not { Passive_buff_infos: { } buffs } skill || !skill.Milestone.IsReached()) continue;
            buff_data? buff = buffs.Select(info => MetaTable.Instance.Get<buff_data>(info.Passive_buff_meta_id))
                .FirstOrDefault(row => row?.Check_spirit == true);
            if (buff is not null && m_dicSoulBuff.TryAdd(id, buff)) AddRecord(id);
        }
    }

    void AddRecord(int metaId)
    {
        if (Record(metaId) is null) m_listSkillInfo.Add(NewRecord(metaId, slot: 0));
    }

    static Skillinfo NewRecord(int metaId, int slot) =>
        new() { Skill_meta_id = metaId, Skill_level_index = 1, Equip_infos = [(sbyte)slot, .. new sbyte[DECKS - 1]] };
}
