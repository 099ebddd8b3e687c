using ardo_define;
using Ardo.Wire;
using character_meta;
using unit_meta;

namespace Ardo.Data;

/// <summary>The player's own unit, as far as the models read it.</summary>
public interface IPlayerUnit
{
    unit_data UnitMetaData { get; }

    string UnitName { get; }

    /// <summary>The title over its head; 0 for none.</summary>
    int Title { get; }

    int this[SyncVar variable] { get; }

    int InstantID => this[SyncVar.UNIT_INSTANT_ID];

    int Level => this[SyncVar.UNIT_LEVEL];

    long PcDbId => ((long)this[SyncVar.PC_DB_ID1] << 32) | (uint)this[SyncVar.PC_DB_ID2];

    JobType_e JobType => MetaTable.Instance.Get<character_data>(UnitMetaData.Unit_ex_meta_id)?.JobType ?? 0;
}
