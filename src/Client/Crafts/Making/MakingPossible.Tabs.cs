namespace Ardo.Crafts;

public sealed partial class MakingPossible
{
    /// <summary>Gear, accessories, plates, potions, food, and what the player has marked.</summary>
    public enum eTabPage
    {
        eBlackSmith,
        eWorkmanShip,
        eHeraldry,
        eAlchemy,
        eFood,
        eBookMark,
        eEnd,
    }
}
