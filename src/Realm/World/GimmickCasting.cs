using gimmick_meta;

namespace Ardo.Realm.World;

/// <summary>
/// One attempt of a character to work on an object. Each attempt is a new instance. This way an interrupted attempt can be told from a later one at the same
/// object.
/// </summary>
public sealed class GimmickCasting(Creature gimmick, gimmick_data row)
{
    public Creature Gimmick => gimmick;

    public gimmick_data Row => row;
}
