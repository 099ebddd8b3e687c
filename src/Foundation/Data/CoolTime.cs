using skill_meta;

namespace Ardo.Data;

/// <summary>
/// Cool-downs of skills, items and vehicles. Their end times are in server time: setting the computer's clock back has no effect, and the time during which the
/// computer sleeps counts.
/// </summary>
public sealed partial class CoolTime : IData
{
    readonly Dictionary<int, long> m_dicSkillCoolTime = [];
    readonly Dictionary<int, long> m_dicItemCoolTime = [];
    readonly Dictionary<int, long> m_dicVehicleCoolTime = [];

    /// <summary>The three dictionaries above, indexed by <see cref="eTYPE"/>.</summary>
    readonly Dictionary<int, long>[] m_listType;

    public enum eTYPE
    {
        Skill,
        Item,
        Vehicle,
    }

    /// <summary>
    /// The character that was last played, and its skill cool-downs. These still apply if the player returns from the lobby with the same character, as on the
    /// server.
    /// </summary>
    static (long Character, Dictionary<int, long> Skills) s_gone = (0, []);

    static CoolTime() => App.Reset.Add(static () => s_gone = (0, []));

    static long Now => TimeManager.ServerTicks;

    static long Character => DataManager.Instance.Known<Account>()?.CharacterDbID ?? 0;

    public CoolTime() => m_listType = [m_dicSkillCoolTime, m_dicItemCoolTime, m_dicVehicleCoolTime];

    public void Initialize()
    {
        if (s_gone.Character == 0 || s_gone.Character != Character) return;
        foreach ((int skill, long end) in s_gone.Skills) m_dicSkillCoolTime[skill] = end;
    }

    public void Release()
    {
        s_gone = (Character, new(m_dicSkillCoolTime));
        Reset();
    }

    /// <summary>Starts a cool-down. Does nothing for 0 milliseconds.</summary>
    public void Set(eTYPE eType, int nKey, long milliseconds)
    {
        if (milliseconds != 0) m_listType[(int)eType][nKey] = Now + (milliseconds * TimeSpan.TicksPerMillisecond);
    }

    public void End(eTYPE eType, int nKey) => m_listType[(int)eType].Remove(nKey);

    /// <summary>Returns the remaining milliseconds.</summary>
    public float GetRemainTime(eTYPE eType, int nKey)
    {
        if ((uint)eType >= m_listType.Length || !m_listType[(int)eType].TryGetValue(nKey, out long end)) return 0;
        if (end >= Now) return (float)(end - Now) / TimeSpan.TicksPerMillisecond;
        m_listType[(int)eType].Remove(nKey);
        return 0;
    }

    public void Reset()
    {
        m_dicSkillCoolTime.Clear();
        m_dicItemCoolTime.Clear();
        m_dicVehicleCoolTime.Clear();
    }

    /// <summary>Ends the cool-downs of all skills, or of all except special ones.</summary>
    public void ResetSkill(bool exceptSpecial)
    {
        if (exceptSpecial) End(type => type != SkillType_e.Special);
        else m_dicSkillCoolTime.Clear();
    }

    /// <summary>Suspends the cool-downs of all skills. Returns the data that <see cref="GoOnWithSkill"/> needs to restore them.</summary>
    public IReadOnlyDictionary<int, long> PauseSkill()
    {
        Dictionary<int, long> before = new(m_dicSkillCoolTime);
        ResetSkill(exceptSpecial: false);
        return before;
    }

    /// <summary>Restores suspended cool-downs. For a skill that was used meanwhile, the later end time counts.</summary>
    public void GoOnWithSkill(IReadOnlyDictionary<int, long> before)
    {
        foreach ((int skill, long end) in before) m_dicSkillCoolTime[skill] = Math.Max(end, m_dicSkillCoolTime.GetValueOrDefault(skill));
    }

    public void ResetActiveSkill() => End(type => type == SkillType_e.Active);

    public void ResetVehicleCoolTime() => m_dicVehicleCoolTime.Clear();

    public bool isEmptySkillCoolTime() => m_dicSkillCoolTime.Count == 0;

    /// <summary>Reduces the remaining cool-down by a share of the full one, in ten-thousandths. Returns false if there was no cool-down.</summary>
    public bool SetCooldownSkill(int nSkillMetaId, int nRate, bool special = false)
    {
        if (MetaTable.Instance.Get<skill_data>(nSkillMetaId) is not { } skill) return false;
        if (special ? skill.SkillType != SkillType_e.Special : skill.SkillType is not (SkillType_e.Active or SkillType_e.RelateActive))
            return false;
        if (!m_dicSkillCoolTime.TryGetValue(nSkillMetaId, out long end) || end < Now) return false;
        float left = ((float)(end - Now) / TimeSpan.TicksPerMillisecond) - ((long)skill.CoolTime * nRate * 0.0001f);
        m_dicSkillCoolTime[nSkillMetaId] = Now + ((long)MathF.Round(Math.Max(0, left)) * TimeSpan.TicksPerMillisecond);
        return true;
    }

    public bool SetCooldownAllSkill(int nRate, bool special = false)
    {
        bool any = false;
        foreach (int skill in m_dicSkillCoolTime.Keys.ToArray()) any |= SetCooldownSkill(skill, nRate, special);
        return any;
    }

    void End(Func<SkillType_e, bool> which)
    {
        foreach (int id in m_dicSkillCoolTime.Keys.ToArray())
            if (MetaTable.Instance.Get<skill_data>(id) is { } skill && which(skill.SkillType)) m_dicSkillCoolTime[id] = 0;
    }
}
