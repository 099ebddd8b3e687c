using Ardo.Combat;
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using ardo_msg_define;
using ardo_msg_inventory;
using character_meta;
using unit_meta;

namespace Ardo.World;

/// <summary>What the server tells about a unit: its variables, its name, whose side it is on, what it wears.</summary>
public sealed partial class UnitData : IPlayerUnit
{
    readonly int[] m_values;

    /// <summary>Players have many more variables than all others.</summary>
    public UnitData(unit_data row)
    {
        UnitMetaData = row;
        CharacterMetaData = row.UnitType is UnitType_e.Pc or UnitType_e.Bot ? MetaTable.Instance.Get<character_data>(row.Unit_ex_meta_id) : null;
        m_values = new int[(int)(CharacterMetaData is null ? SyncVar.CROPS_END : SyncVar.PC_END)];
    }

    public unit_data UnitMetaData { get; }

    /// <summary>None for whoever is no character.</summary>
    public character_data? CharacterMetaData { get; }

    public string UnitName { get; set; } = "";

    public string GuildName { get; set; } = "";

    public int Title { get; set; }

    public TeamId TeamId { get; set; }

    /// <summary>Metres a second.</summary>
    public float p_MoveSpeed { get; set; }

    public couple_info? CoupleInfo { get; set; }

    public BuffInfo p_BuffInfo { get; } = new();

    public List<Equip_Item_Info2> EquipItemInfoList2 { get; set; } = [];

    public CostumeEquipInfo m_EquipCostume { get; set; } = new();

    public int InstantID => this[SyncVar.UNIT_INSTANT_ID];

    public int Level => this[SyncVar.UNIT_LEVEL];

    public float Health => this[SyncVar.UNIT_HP];

    public float MaxHealth => this[SyncVar.UNIT_MAXHP];

    public float HealthPercent => MaxHealth < 1 ? 0 : Math.Clamp(Health / MaxHealth, 0, 1);

    /// <summary>What a creature holds before its body; players have none.</summary>
    public float Shield => CharacterMetaData is null ? this[SyncVar.CREATURE_SHIELD_GAUGE] : 0;

    public float ShieldPercent => UnitMetaData.Guard_gauge < 1 ? 0 : Math.Clamp(Shield / UnitMetaData.Guard_gauge, 0, 1);

    public long Experience => GetData64(SyncVar.PC_EXP1);

    public long Gold => GetData64(SyncVar.PC_GOLD1);

    public long PcDbId => GetData64(SyncVar.PC_DB_ID1);

    public long GuildDbId => GetData64(SyncVar.UNIT_GUILD_DB_ID1);

    public long PetDbId => GetData64(SyncVar.PC_PET_ITEM_DB_ID1);

    public long VehicleDbId => GetData64(SyncVar.PC_ACTIVE_VEHICLE_DB_ID1);

    public int PremiumTicketId => this[SyncVar.PC_PREMIUMTICKET_META_ID];

    public sex_e Sex => CharacterMetaData?.Sex ?? sex_e.male;

    public JobType_e JobType => CharacterMetaData?.JobType ?? 0;

    /// <summary>0 for what the unit doesn't have; writing there does nothing.</summary>
    public int this[SyncVar variable]
    {
        get => (uint)variable < (uint)m_values.Length ? m_values[(int)variable] : 0;
        set
        {
            if ((uint)variable < (uint)m_values.Length) m_values[(int)variable] = value;
        }
    }

    /// <summary>A number that takes two variables, the high half first.</summary>
    public long GetData64(SyncVar first) => ((long)this[first] << 32) | (uint)this[first + 1];

    public float GetExpPercent() => MetaFunc.CalculateExpRate(Level, Experience);
}
