using store_meta;

namespace Ardo.Commerce;

public sealed partial class StoreUI
{
    /// <summary>The tabs of the shop, by their index.</summary>
    public enum eTAB
    {
        HOT_AND_NEW = 0,
        PACKAGE,
        MONEY,
        SUPPLIES,
    }

    /// <summary>
    /// The prefix of a category's name decides on which tab the category is shown. Categories without any of these prefixes belong to other windows.
    /// </summary>
    static readonly (eTAB Tab, string Name)[] s_names = [(eTAB.PACKAGE, "package_"), (eTAB.MONEY, "money_"), (eTAB.SUPPLIES, "useitem_")];

    public static eTAB TabOf(store_category_e category) =>
        s_names.FirstOrDefault(tab => category.ToString().Contains(tab.Name, StringComparison.Ordinal)).Tab;
}
