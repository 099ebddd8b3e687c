namespace Ardo.Ui;

/// <summary>What the workshop opens with.</summary>
/// <param name="mainTab">Recipes, queue or skills.</param>
/// <param name="subTab">The kind of recipes.</param>
/// <param name="nRecipeMetaId">The recipe that lies ready to be made; 0 for the first one.</param>
public readonly record struct MakingParam(MakingParam.eMakingType mainTab, MakingParam.eTabPage subTab, int nRecipeMetaId = 0)
{
    public enum eMakingType
    {
        eMakingReQuest,
        eMakingCheck,
        eMakingSkilled,
        eEnd,
    }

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
