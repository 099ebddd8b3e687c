using ardo_define;
using ardo_msg_buff;
using Ardo.Data;
using buff_meta;

namespace Ardo.Combat;

/// <summary>The buffs of one unit by buff id: each id occurs at most once.</summary>
public sealed partial class BuffInfo
{
    public Dictionary<int, BuffItem> p_dicBuffData { get; } = [];

    /// <summary>Whether the buffs of each pause type are paused now.</summary>
    public Dictionary<PauseType_e, bool> p_dicPauseType { get; } = [];

    public static bool IsDebuff(int nBuffMetaId) => Row(nBuffMetaId)?.Result_type == BuffResultType.Debuff;

    public BuffItem Add(buff_info2 info)
    {
        PauseType_e pause = Row(info.Buff_meta_id)?.Pause_type ?? 0;
        p_dicPauseType.TryAdd(pause, false);
        return p_dicBuffData[info.Buff_meta_id] = new()
        {
            buffInfo2 = info, bDebuff = IsDebuff(info.Buff_meta_id), bPassive = info.Duration_time == 0,
            bReleaseButton = pause != PauseType_e.Hotspot,
            bPause = p_dicPauseType[pause], dtEndTime = TimeManager.Instance.GetCurrentTime(false).AddMilliseconds(info.Duration_time),
        };
    }

    /// <summary>
    /// Adds a buff that the client itself grants. The level is limited to those in the buff's table. Returns null when the buff has no levels.
    /// </summary>
    public BuffItem? AddBuff(int nBuffMetaId, int nLevel, int nInstantId)
    {
        if (Row(nBuffMetaId)?.Level_data_list is not { Count: > 0 } levels) return null;
        int level = Math.Clamp(nLevel, 1, levels.Count);
        return Add(new()
        {
            Buff_meta_id = nBuffMetaId, Buff_level = (short)level, Instant_id = nInstantId, Effects = [],
            Duration_time = levels[level - 1].Duration_time, Condition_value = levels[level - 1].Condition_value,
        });
    }

    public BuffItem? Get(int nBuffMetaId) => p_dicBuffData.GetValueOrDefault(nBuffMetaId);

    public void Remove(int nBuffMetaId) => p_dicBuffData.Remove(nBuffMetaId);

    public void Clear()
    {
        p_dicBuffData.Clear();
        p_dicPauseType.Clear();
    }

    public BuffItem? GetBuffItemToGroupId(int nGroup) => p_dicBuffData.FirstOrDefault(buff => Row(buff.Key)?.Group == nGroup).Value;

    /// <summary>Returns the id of a buff with this function, or 0 when the unit has none.</summary>
    public int isBuff(BuffFunction_e function) => p_dicBuffData.Keys.FirstOrDefault(id => Row(id)?.BuffFunction == function);

    public bool isBuff(StatType_e type)
    {
        // Called several times per frame, so no LINQ here: it would allocate.
        foreach ((_, BuffItem buff) in p_dicBuffData)
            if (buff.buffInfo2.Effects is { } effects)
                foreach (var effect in effects)
                    if (effect.Type == type) return true;
        return false;
    }

    public void AddPauseBuffType(PauseType_e type) => Pause(type, true);

    public void RemovePauseBuffType(PauseType_e type) => Pause(type, false);

    static buff_data? Row(int id) => MetaTable.Instance.Get<buff_data>(id);

    void Pause(PauseType_e type, bool pause)
    {
        p_dicPauseType[type] = pause;
        foreach ((int id, BuffItem buff) in p_dicBuffData)
            if (Row(id)?.Pause_type == type) buff.bPause = pause;
    }

    public class BuffItem
    {
        public required buff_info2 buffInfo2 { get; init; }

        public DateTime dtEndTime { get; set; }

        public bool bDebuff { get; init; }

        /// <summary>Whether the buff is permanent.</summary>
        public bool bPassive { get; init; }

        public bool bPause { get; set; }

        public bool bReleaseButton { get; set; }

        public virtual TimeSpan GetRemainTS() => dtEndTime - TimeManager.Instance.GetCurrentTime(false);
    }
}
