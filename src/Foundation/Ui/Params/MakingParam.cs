namespace Ardo.Ui;

/// <summary>Opens the crafting window.</summary>
/// <param name="mainTab">Recipes, queue or skills.</param>
/// <param name="subTab">The category of recipes.</param>
/// <param name="nRecipeMetaId">The recipe to select; 0 for the first one.</param>
public readonly record struct MakingParam(MakingParam.eMakingType mainTab, MakingParam.eTabPage subTab, int nRecipeMetaId = 0)
{
    public enum eMakingType
    {
        eMakingReQuest,
        eMakingCheck,
        eMakingSkilled,
        eEnd,
    }

    /// <summary>The categories of recipes: gear, accessories, plates, potions, food, and the player's bookmarks.</summary>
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
