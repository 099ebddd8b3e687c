namespace Ardo.Combat;

/// <summary>The buff bar of the player's own character.</summary>
public sealed class InGameInfoBuff_My : InGameInfoBuff_Base
{
    protected override IReadOnlyList<int> UnionSkills => BuffManager.Instance?.GetUnionEquipSkills() ?? [];

    protected override bool HasPartyBuff => true;
}
