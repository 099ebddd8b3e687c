using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using static Ardo.Crafts.MakingPossible.eTabPage;

namespace Ardo.Crafts;

/// <summary>Who makes what: after a word or two their recipes lie open.</summary>
public static class Crafters
{
    static readonly Dictionary<int, MakingPossible.eTabPage> s_pages = new()
    {
        [20103] = eBlackSmith, // Ansel
        [20104] = eWorkmanShip, // Wenna
        [20301] = eHeraldry, // Hedda
        [20112] = eAlchemy, // Old Wyn
        [20106] = eFood, // Lisbet
    };

    /// <summary>What follows a talk with somebody of the zone; nothing for those who make nothing.</summary>
    public static Action? After(int unit) =>
        UnitManager.Instance?.GetUnit(unit) is { p_UnitData.UnitMetaData.Meta_id: var person } && s_pages.TryGetValue(person, out MakingPossible.eTabPage page)
            ? () => Open(page) : null;

    /// <summary>What somebody of the town makes, in a word; empty for those who make nothing.</summary>
    public static string TradeOf(int person) =>
        s_pages.TryGetValue(person, out MakingPossible.eTabPage page) ? GameDataFunc.GetRecipeTypeString((recipe_meta.recipe_type_e)(page + 1)) : "";

    static void Open(MakingPossible.eTabPage page)
    {
        // Something that is ready goes before anything new.
        bool ready = DataManager.Instance.Access<Making>().CheckSuccesinItemList();
        UIManager.Instance?.Open<MakingUI, MakingUI.MakingParam>(
            eUI_TYPE.Making, new(ready ? MakingUI.eMakingType.eMakingCheck : MakingUI.eMakingType.eMakingReQuest, page));
    }
}
