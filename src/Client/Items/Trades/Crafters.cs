using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using static Ardo.Ui.MakingParam.eTabPage;

namespace Ardo.Items;

/// <summary>Who makes what: after a word or two their recipes lie open.</summary>
public static class Crafters
{
    static readonly Dictionary<int, MakingParam.eTabPage> s_pages = new()
    {
        [20103] = eBlackSmith, // Ansel
        [20104] = eWorkmanShip, // Wenna
        [20301] = eHeraldry, // Hedda
        [20112] = eAlchemy, // Old Wyn
        [20106] = eFood, // Lisbet
    };

    /// <summary>What follows a talk with somebody of the zone; nothing for those who make nothing.</summary>
    public static Action? After(int unit) =>
        UnitManager.Instance?.GetUnit(unit) is { p_UnitData.UnitMetaData.Meta_id: var person } && s_pages.TryGetValue(person, out MakingParam.eTabPage page)
            ? () => Open(page) : null;

    /// <summary>What somebody of the town makes, in a word; empty for those who make nothing.</summary>
    public static string TradeOf(int person) =>
        s_pages.TryGetValue(person, out MakingParam.eTabPage page) ? GameDataFunc.GetRecipeTypeString((recipe_meta.recipe_type_e)(page + 1)) : "";

    static void Open(MakingParam.eTabPage page)
    {
        // Something that is ready goes before anything new.
        bool ready = DataManager.Instance.Access<Making>().CheckSuccesinItemList();
        UIManager.Instance?.Open(eUI_TYPE.Making, new MakingParam(ready ? MakingParam.eMakingType.eMakingCheck : MakingParam.eMakingType.eMakingReQuest, page));
    }
}
