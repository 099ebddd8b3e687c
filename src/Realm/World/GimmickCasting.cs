using gimmick_meta;

namespace Ardo.Realm.World;

/// <summary>
/// One attempt of a character to work on an object. A second attempt at the same object is a new instance, so that the first one can be recognised as
/// interrupted.
/// </summary>
public sealed class GimmickCasting(Creature gimmick, gimmick_data row)
{
    public Creature Gimmick => gimmick;

    public gimmick_data Row => row;
}
