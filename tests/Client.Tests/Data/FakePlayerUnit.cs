using Ardo.Wire;
using unit_meta;

namespace Ardo.Data;

/// <summary>A player's unit with only the values that a test sets.</summary>
sealed class FakePlayerUnit : Dictionary<SyncVar, int>, IPlayerUnit
{
    public unit_data UnitMetaData { get; } = new() { Unit_ex_meta_id = 1 };

    public string UnitName { get; init; } = "Me";

    public int Title { get; init; }

    int IPlayerUnit.this[SyncVar variable] => this.GetValueOrDefault(variable);
}
