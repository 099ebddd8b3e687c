using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using ardo_define;
using item_meta;

namespace Ardo.Tests;

/// <summary>The items that a client shows. The methods change them as the client's own classes do.</summary>
sealed class ShownItems(GameData data)
{
    /// <summary>Types whose number the client leaves to the server when an item is used. It reduces the number of all others by itself.</summary>
    static readonly HashSet<ItemType_e> s_stay =
    [
        ItemType_e.EquipNormal, ItemType_e.Plate, ItemType_e.SpecialPlate, ItemType_e.SocketItem, ItemType_e.Vehicle, ItemType_e.PetBaby, ItemType_e.PetDog,
        ItemType_e.PetCat, ItemType_e.EtcFood, ItemType_e.Seed, ItemType_e.Find, ItemType_e.Piece,
    ];

    readonly Dictionary<long, ItemInfo> m_all = [];
    readonly HashSet<long> m_openMaps = [];

    public IEnumerable<ItemInfo> All => m_all.Values;

    public ItemInfo? Find(long id) => m_all.GetValueOrDefault(id);

    public item_data RowOf(ItemInfo item) => data.Find<item_data>(item.Item_meta_id)!;

    /// <summary>Takes over all items of a character that enters a zone.</summary>
    public void Begin(List<ItemInfo> items)
    {
        m_all.Clear();
        m_openMaps.Clear();
        items.ForEach(Insert);
    }

    public void Insert(ItemInfo item)
    {
        // The client hides items that haven't been released.
        if (data.Find<item_data>(item.Item_meta_id) is not { Milestone: < Milestone.M999 })
            return;
        Note(item, isNew: !m_all.ContainsKey(item.Item_db_id));
        m_all[item.Item_db_id] = item;
    }

    /// <exception cref="RandomFault">The client doesn't know the item, which it would log as an error.</exception>
    public void Update(ItemInfo? item)
    {
        if (item is null)
            return;
        if (item.Item_count < 1)
            Remove(item.Item_db_id);
        else if (m_all.ContainsKey(item.Item_db_id))
            Insert(item);
        else if (data.Find<item_data>(item.Item_meta_id) is { Milestone: < Milestone.M999 })
            throw new RandomFault("unknown item", $"The client can't update the item {StepLog.TextOf(item)}, since it doesn't know it.");
    }

    public void Remove(long id)
    {
        m_all.Remove(id);
        m_openMaps.Remove(id);
    }

    public void Decrease(long id, int count)
    {
        if (Find(id) is not { } item)
            return;
        if (count >= item.Item_count)
            Remove(id);
        else
            item.Item_count -= count;
    }

    public void Use(long id, int count)
    {
        if (Find(id) is { } item && !s_stay.Contains(RowOf(item).Item_type))
            Decrease(id, count);
    }

    /// <summary>Turns an item into another one.</summary>
    public void Become(long id, int metaId)
    {
        if (Find(id) is { } item)
            (item.Item_meta_id, item.Item_exp) = (metaId, 0);
    }

    /// <summary>Connects a socket item with a piece of equipment, after removing it and the equipment from their old partners; 0 stands for none.</summary>
    public void Connect(long one, long other)
    {
        foreach (long id in new[] { one, other })
        {
            if (Find(id) is { } item && Find(item.Link_item_db_id) is { } partner)
                partner.Link_item_db_id = 0;
            Find(id)?.Link_item_db_id = 0;
        }
        Find(one)?.Link_item_db_id = other;
        Find(other)?.Link_item_db_id = one;
    }

    public void OpenMap(long id, bool isOpen)
    {
        if (isOpen)
            m_openMaps.Add(id);
        else
            m_openMaps.Remove(id);
    }

    /// <summary>Returns what the client shows wrongly; empty for nothing.</summary>
    public string Compare(Character character)
    {
        int known = 0;
        foreach (Item item in character.Items)
        {
            if (data.Find<item_data>(item.MetaId) is not { Milestone: < Milestone.M999 } row)
                continue;
            known++;
            if (Find(item.Id) is not { } shown || !IsSame(shown, item, row))
                return $"{StepLog.TextOf(Find(item.Id) ?? new())} instead of {StepLog.TextOf(Realm.World.CharacterInfoBuilder.Info(item))}";
        }
        return known == m_all.Count ? "" : $"{Fact.Set(m_all.Keys.Except(character.Items.Select(item => item.Id)))} too much";
    }

    bool IsSame(ItemInfo shown, Item item, item_data row) =>
        (shown.Item_meta_id, shown.Item_count, shown.Item_exp, shown.Transcend, shown.Awaken, shown.Link_item_db_id, shown.Is_lock, shown.Trade_count)
            == (item.MetaId, item.Count, item.Exp, item.Transcend, item.Awaken, item.LinkId, item.IsLocked, item.TradeCount)
        && (shown.Item_sub_name ?? "") == item.SubName && shown.Item_piece_count == item.PieceCount && shown.Item_grade == item.Grade
        && Math.Max(1, shown.Item_reinforce_level) == Math.Max(1, item.ReinforceLevel) && shown.Petexplore_meta_id == item.ExploreId
        && (row.Item_type != ItemType_e.Find || m_openMaps.Contains(item.Id) == item.IsActivated)
        && IsSame(shown.Random_options, item.Options) && IsSame(shown.Working_options, item.WorkingOptions);

    static bool IsSame(List<RandomOption>? shown, IReadOnlyList<ItemOption> options) => (shown?.Count ?? 0) == options.Count
        && options.Select((option, i) => (option.Type, option.Value, option.Grade) == (shown![i].Type, shown[i].Value, shown[i].Grade)).All(same => same);

    /// <summary>Shows the place of an open treasure map, and hides it when one of several maps is gone.</summary>
    void Note(ItemInfo item, bool isNew)
    {
        if (isNew && item.Activated)
            m_openMaps.Add(item.Item_db_id);
        else if (Find(item.Item_db_id) is { } before && item.Item_count < before.Item_count)
            m_openMaps.Remove(item.Item_db_id);
    }
}
