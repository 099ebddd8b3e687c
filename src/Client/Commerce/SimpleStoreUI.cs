using store_meta;

namespace Ardo.Commerce;

/// <summary>What a shop of one category opens with.</summary>
public static class SimpleStoreUI
{
    public sealed record Param(store_category_e category);
}
