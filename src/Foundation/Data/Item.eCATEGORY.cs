namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>The inventory category of an item.</summary>
    public enum eCATEGORY
    {
        _None,
        Equipment,
        Consumables,
        Socket,
        Plate,
        Costume,
        Etc,
        Vehicle,
        HeroCard,
        Seed,
        Piece,
        Pet,
        TreasureMap,
        _Max,
    }

    /// <summary>The next step in an item's growth.</summary>
    public enum eGrowNext
    {
        None,
        Upgradeable,
        Evolvable,
        Full,
    }

    public enum eCHANGE_TYPE
    {
        ADD,
        UPDATE,
        REMOVE,
    }
}
