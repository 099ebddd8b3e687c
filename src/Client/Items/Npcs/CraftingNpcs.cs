using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using recipe_meta;
using trade_meta;

namespace Ardo.Items;

/// <summary>Determines which craft an NPC offers.</summary>
public static class CraftingNpcs
{
    /// <summary>Returns the action that opens the NPC's recipes after a dialogue; null if the NPC offers no craft.</summary>
    public static Action? ActionAfterTalk(int unit) =>
        UnitManager.Instance?.GetUnit(unit) is { p_UnitData.UnitMetaData.Meta_id: var person } && RecipesOf(person) is not 0 and var recipes
            ? () => Open((MakingParam.eTabPage)(recipes - 1)) : null;

    /// <summary>Returns the name of the NPC's craft; empty if there is none.</summary>
    public static string JobOf(int person) =>
        RecipesOf(person) is not 0 and var recipes ? GameDataFunc.GetRecipeTypeString(recipes) : "";

    static recipe_type_e RecipesOf(int person) => MetaTable.Instance.Get<trade_data>(person)?.Recipe ?? 0;

    static void Open(MakingParam.eTabPage page)
    {
        // If a crafted item is ready to be collected, the production list opens instead of the recipes.
        bool ready = DataManager.Instance.Access<Making>().CheckSuccesinItemList();
        UIManager.Instance?.Open(eUI_TYPE.Making, new MakingParam(ready ? MakingParam.eMakingType.eMakingCheck : MakingParam.eMakingType.eMakingReQuest, page));
    }
}
