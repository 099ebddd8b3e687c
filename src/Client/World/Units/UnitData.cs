using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using character_meta;
using characterlevel_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>The data that the server sends about a unit: its variables, name, team and equipment.</summary>
public sealed partial class UnitData : IPlayerUnit
{
    readonly int[] m_values;

    UnitController? m_Owner;

    /// <summary>Creates the data for a unit. Characters have many more variables than other units.</summary>
    public UnitData(unit_data row)
    {
        UnitMetaData = row;
        CharacterMetaData = CharacterOf(row);
        m_values = new int[(int)(CharacterMetaData is null ? SyncVar.CROPS_END : SyncVar.PC_END)];
        (this[SyncVar.UNIT_META_ID], this[SyncVar.UNIT_LEVEL], p_MoveSpeed) = (row.Meta_id, row.Level, (float)row.Run_speed);
    }

    public unit_data UnitMetaData { get; }

    /// <summary>The table row for the unit's appearance: that of the unit into which it is transformed, else its own.</summary>
    public unit_data DisplayMetaData => (IsTransform ? MetaTable.Instance.Get<unit_data>(this[SyncVar.UNIT_META_ID_DISPLAY]) : null) ?? UnitMetaData;

    /// <summary>The table row of the unit's character class; null for units that aren't characters.</summary>
    public character_data? CharacterMetaData { get; }

    public string UnitName { get; set; } = "";

    /// <summary>The character's own name; for other units the name of their type.</summary>
    public string Name => UnitName.Length > 0 ? UnitName : UnitMetaData.Meta_name ?? "";

    public string GuildName { get; set; } = "";

    public string AllianceName { get; set; } = "";

    public string ProfileArea { get; set; } = "";

    public string ProfileIntroduce { get; set; } = "";

    public int Title { get; set; }

    public TeamId TeamId { get; set; }

    /// <summary>Metres per second.</summary>
    public float p_MoveSpeed { get; set; }

    public couple_info? CoupleInfo { get; set; }

    public BuffInfo p_BuffInfo { get; } = new();

    /// <summary>The values of all variables, in their order.</summary>
    public ReadOnlySpan<int> Values => m_values;

    public int InstantID => this[SyncVar.UNIT_INSTANT_ID];

    public int Level => this[SyncVar.UNIT_LEVEL];

    public float Health => this[SyncVar.UNIT_HP];

    public float MaxHealth => this[SyncVar.UNIT_MAXHP];

    public float HealthPercent => MaxHealth < 1 ? 0 : Math.Clamp(Health / MaxHealth, 0, 1);

    /// <summary>The shield of a monster or NPC; 0 for characters.</summary>
    public float Shield => CharacterMetaData is null ? this[SyncVar.CREATURE_SHIELD_GAUGE] : 0;

    public float ShieldPercent => UnitMetaData.Guard_gauge < 1 ? 0 : Math.Clamp(Shield / UnitMetaData.Guard_gauge, 0, 1);

    public long Experience => GetData64(SyncVar.PC_EXP1);

    /// <summary>The experience at which the next level begins.</summary>
    public long MaxExperience => MetaTable.Instance.Get<characterlevel_data>(Level)?.MaxExp ?? 0;

    public long Gold => GetData64(SyncVar.PC_GOLD1);

    public long PcDbId => GetData64(SyncVar.PC_DB_ID1);

    public long GuildDbId => GetData64(SyncVar.UNIT_GUILD_DB_ID1);

    public long PetDbId => GetData64(SyncVar.PC_PET_ITEM_DB_ID1);

    public long VehicleDbId => GetData64(SyncVar.PC_ACTIVE_VEHICLE_DB_ID1);

    public int PremiumTicketId => this[SyncVar.PC_PREMIUMTICKET_META_ID];

    public sex_e OriginSex => CharacterMetaData?.Sex ?? sex_e.male;

    public JobType_e OriginJobType => CharacterMetaData is null ? 0 : UnitMetaData.JobType;

    /// <summary>The character's sex. While he is transformed into another character, the sex of that character.</summary>
    public sex_e Sex => DisplayCharacter?.Sex ?? OriginSex;

    public JobType_e JobType => DisplayCharacter?.JobType ?? OriginJobType;

    character_data? DisplayCharacter => IsTransform ? CharacterOf(DisplayMetaData) : null;

    /// <summary>The value of a variable; 0 if the unit doesn't have it. Setting such a variable has no effect.</summary>
    public int this[SyncVar variable]
    {
        get => (uint)variable < (uint)m_values.Length ? m_values[(int)variable] : 0;
        set
        {
            if ((uint)variable < (uint)m_values.Length) m_values[(int)variable] = value;
        }
    }

    /// <summary>Returns a 64-bit number, which takes two variables, the higher half first.</summary>
    public long GetData64(SyncVar first) => ((long)this[first] << 32) | (uint)this[first + 1];

    /// <summary>Returns the progress to the next level from 0 to 1; at the highest level that of the transcendence experience.</summary>
    public float GetExpPercent() => MetaFunc.IsMaxLevel(Level) ? GetTranscendExpPercent()
        : MetaTable.Instance.Get<characterlevel_data>(Level + 1) is null ? 0 : MetaFunc.CalculateExpRate(Level, Experience);

    public float GetTranscendExpPercent() =>
        Items.ItemManager.Instance.TranscendMaxExp is > 0 and int need ? Math.Clamp((float)this[SyncVar.PC_TRANSCEND_EXP] / need, 0, 1) : 1;

    /// <summary>Gives a unit its data, with the values of its table row.</summary>
    public static void SetUnitMeta(UnitController objUnit, unit_data unitMeta) => objUnit.p_UnitData = new(unitMeta) { m_Owner = objUnit };

    /// <summary>Sets the data that the server has sent, without calling handlers. Variables that it hasn't sent become 0.</summary>
    public void Initialize(fade_in_info info)
    {
        (UnitName, GuildName, AllianceName) = (info.Name ?? "", info.Guild_name ?? "", info.Alliance_name ?? "");
        (TeamId, p_MoveSpeed) = (new(info.Team_id), (float)info.Move_speed);
        Array.Clear(m_values);
        foreach ((SyncVar variable, int value) in BitMask.BitMaskOptimized(info.Sync_var_size, info.Sync_var_mask, info.Sync_var_values))
            this[variable] = value;
        p_BuffInfo.Clear();
        foreach (ardo_msg_buff.buff_info2 buff in info.Buff_infos ?? []) p_BuffInfo.Add(buff);
    }

    static character_data? CharacterOf(unit_data row) =>
        row.UnitType is UnitType_e.Pc or UnitType_e.Bot ? MetaTable.Instance.Get<character_data>(row.Unit_ex_meta_id) : null;
}
