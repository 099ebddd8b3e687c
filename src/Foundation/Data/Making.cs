using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Data;

/// <summary>Crafting: current orders, skill levels, recipes and bookmarks.</summary>
public sealed partial class Making : IData
{
    public const int s_nMaxBookMarkCount = 10;

    readonly List<making_item> m_listMaking = [];

    List<MakingFilter>? m_listMakingFilter;
    List<int> m_listMakingBookmark = [];
    List<int> m_listUnLockRecipe = [];
    int m_nMaxOpenMakingCount;
    int m_nRoomSize;
    IReadOnlyList<making_item> m_listSeaFishing = [];

    public IReadOnlyList<making_item> ListMaking => m_listMaking;

    /// <summary>The current voyage of the fishing boat; empty if there is none.</summary>
    public IReadOnlyList<making_item> ListSeaFishing => m_listSeaFishing;

    /// <summary>Number of unlocked crafting slots.</summary>
    public int MaxOpenMakingCount => m_nMaxOpenMakingCount;

    /// <summary>Total number of crafting slots, including locked ones.</summary>
    public int MakingRoomSize => m_nRoomSize;

    /// <summary>The server time up to which finished orders have been announced; 0 before the first zone.</summary>
    public long Watched { get; set; }

    /// <summary>The recipe item that the player has just used, for the message about the new recipe; null for none.</summary>
    public item_data? UnlockMetaItem { get; set; }

    public void Initialize()
    {
        m_listMakingLevelInfo.Clear();
        UpdateMakingLevelData();
    }

    public void Release() => m_listMakingFilter = null;

    /// <summary>
    /// Replaces orders, slots and skill levels by the server's data. This also removes orders whose completion was missed during a connection loss.
    /// </summary>
    public void Set(IEnumerable<making_item> items, int nOpenCount, int nRoomSize, IEnumerable<makinglevel_info> levels)
    {
        m_listMaking.Clear();
        foreach (making_item item in items) AddMakingItem(item);
        (m_nMaxOpenMakingCount, m_nRoomSize) = (nOpenCount, nRoomSize);
        SetLevelInfo(levels);
    }

    /// <summary>Adds a crafting order at the end of the list and removes an older entry of the same order. Returns the id of its recipe.</summary>
    public int AddMakingItem(making_item item)
    {
        DeleteMakingItem(item.Db_id);
        m_listMaking.Add(item);
        return item.Recipe_meta_id;
    }

    /// <summary>Removes a crafting order. Returns the id of its recipe, or 0 if there is no such order.</summary>
    public int DeleteMakingItem(long lDbId)
    {
        int index = m_listMaking.FindIndex(item => item.Db_id == lDbId);
        if (index < 0) return 0;
        int recipe = m_listMaking[index].Recipe_meta_id;
        m_listMaking.RemoveAt(index);
        return recipe;
    }

    public void SetMaxCount(int nCount) => m_nMaxOpenMakingCount = nCount;

    public void SetSeaFishing(List<making_item> list) => m_listSeaFishing = list;

    public int GetInTheMakeItemCount() => m_listMaking.Count;

    /// <summary>Returns the crafting order at this index; null if there is none.</summary>
    public making_item? GetInTheMakeItemIndex(int nIndex) => m_listMaking.ElementAtOrDefault(nIndex);

    public static bool IsMaking(making_item? item) => item is { Start_time: not 0, Complete_time: not 0 };

    /// <summary>Whether an order is complete by the server's time.</summary>
    public static bool CheckSuccess(making_item? item) =>
        IsMaking(item) && TimeManager.ServerTicks >= item!.Complete_time;

    /// <summary>Whether any order is complete and can be collected.</summary>
    public bool CheckSuccesinItemList() => m_listMaking.Exists(CheckSuccess);

    public void SetBookMarkList(List<int>? list) => m_listMakingBookmark = list ?? [];

    public void AddBookMark(int nRecipeMetaId) => m_listMakingBookmark.Add(nRecipeMetaId);

    public void RemoveBookMark(int nRecipeMetaId) => m_listMakingBookmark.Remove(nRecipeMetaId);

    public List<int> GetListBookMark() => [.. m_listMakingBookmark];

    public int GetBookMarkCount() => m_listMakingBookmark.Count;

    public void SetUnLockRecipe(List<int>? list) => m_listUnLockRecipe = list ?? [];

    public void AddUnLockRecipe(int nRecipeMetaId) => m_listUnLockRecipe.Add(nRecipeMetaId);

    public List<int> GetListUnLockRecipe() => [.. m_listUnLockRecipe];

    /// <summary>Returns the filters for all recipe types.</summary>
    public List<MakingFilter> GetMakingFilter() =>
        m_listMakingFilter ??= [.. Enum.GetValues<recipe_type_e>().Where(type => type is not (recipe_type_e._BEGIN or recipe_type_e._END))
            .Select(type => new MakingFilter(type))];

    /// <summary>Returns the price in diamonds for skipping the remaining time of a crafting order.</summary>
    public static int GetRemainTimeCost(TimeSpan ts) => Wire.SpeedUpPrice.PriceOf(ts, ConfigManager.Instance.config.making.time_diamond);
}
