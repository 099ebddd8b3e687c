using Ardo.Data;
using Ardo.Wire;
using character_meta;
using unit_meta;

namespace Ardo;

/// <summary>A player's unit of level 1, for code that only asks for class and level.</summary>
sealed class NewcomerUnit(character_data row) : IPlayerUnit
{
    public unit_data UnitMetaData { get; } = new() { Meta_id = row.Unit_meta_id, Unit_ex_meta_id = row.Meta_id };

    public string UnitName => row.Meta_name;

    public int Title => 0;

    public int this[SyncVar variable] => variable == SyncVar.UNIT_LEVEL ? 1 : 0;
}
