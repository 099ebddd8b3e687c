namespace Ardo.Data;

public sealed partial class Item
{
    /// <summary>The tabs of the bag.</summary>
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

    /// <summary>What an item can become next.</summary>
    public enum eGrowNext
    {
        None,
        Upgradeable,
        Evolvable,
        Full,
    }

    /// <summary>What happened to an item.</summary>
    public enum eCHANGE_TYPE
    {
        ADD,
        UPDATE,
        REMOVE,
    }
}
