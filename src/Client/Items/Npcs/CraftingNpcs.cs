using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using recipe_meta;
using trade_meta;

namespace Ardo.Items;

/// <summary>Who makes what: after a word or two their recipes lie open.</summary>
public static class CraftingNpcs
{
    /// <summary>What follows a talk with somebody of the zone; nothing for those who make nothing.</summary>
    public static Action? ActionAfterTalk(int unit) =>
        UnitManager.Instance?.GetUnit(unit) is { p_UnitData.UnitMetaData.Meta_id: var person } && RecipesOf(person) is not 0 and var recipes
            ? () => Open((MakingParam.eTabPage)(recipes - 1)) : null;

    /// <summary>What somebody of the town makes, in a word; empty for those who make nothing.</summary>
    public static string JobOf(int person) =>
        RecipesOf(person) is not 0 and var recipes ? GameDataFunc.GetRecipeTypeString(recipes) : "";

    static recipe_type_e RecipesOf(int person) => MetaTable.Instance.Get<trade_data>(person)?.Recipe ?? 0;

    static void Open(MakingParam.eTabPage page)
    {
        // Something that is ready goes before anything new.
        bool ready = DataManager.Instance.Access<Making>().CheckSuccesinItemList();
        UIManager.Instance?.Open(eUI_TYPE.Making, new MakingParam(ready ? MakingParam.eMakingType.eMakingCheck : MakingParam.eMakingType.eMakingReQuest, page));
    }
}
