using gimmick_meta;

namespace Ardo.Realm.World;

/// <summary>One go at a gimmick; a second one at the same gimmick is another.</summary>
public sealed class GimmickCasting(Creature gimmick, gimmick_data row)
{
    public Creature Gimmick => gimmick;

    public gimmick_data Row => row;
}
