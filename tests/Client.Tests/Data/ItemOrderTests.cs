using Ardo.Badges;
using ardo_define;
using item_meta;

namespace Ardo.Data;

/// <summary>When an item changes, its data is stored first. The message to the inventory, the badge and the listeners follow in this order.</summary>
public class ItemOrderTests : GameHost
{
    const int ID = 7, HERB = 1;

    readonly Item m_Items = DataManager.Instance.Access<Item>();
    readonly List<string> m_Seen = [];

    public ItemOrderTests() =>
        MetaTable.Instance.With(new item_data { Meta_id = HERB, Item_type = ItemType_e.UseEtc });

    /// <summary>Each entry in `order` names the receiver of a message, and the number of items that is stored when the message arrives.</summary>
    [Theory]
    [InlineData(0, "insert new", 5, "kind 5, dot 5, ADD 5", true)]
    [InlineData(0, "insert", 5, "kind 5, ADD 5", false)]
    [InlineData(0, "update", 5, "", false)]
    [InlineData(0, "put back", 5, "UPDATE 5", false)]
    [InlineData(5, "insert", 6, "kind 6, dot 6, UPDATE 6", true)]
    [InlineData(5, "insert new", 4, "kind 4, dot 4, UPDATE 4", true)]
    [InlineData(5, "update", 4, "kind 4, UPDATE 4", false)]
    [InlineData(5, "update", 0, "kind 5, REMOVE 0", false)]
    [InlineData(5, "decrease", 2, "kind 3, UPDATE 3", false)]
    [InlineData(5, "decrease", 5, "kind 5, REMOVE 0", false)]
    public void AChangeIsToldInItsOrder(int held, string change, int count, string order, bool isNew)
    {
        if (held > 0) m_Items.InsertElement(Herbs(held), bNew: false);
        using IDisposable kind = Listen();
        switch (change)
        {
            case "update": m_Items.UpdateElement(Herbs(count)); break;
            case "decrease": m_Items.DecreaseElement(ID, count, bUsePotion: false); break;
            case "put back" when Item.Factory.Create(Herbs(count), out Item.Element copy): m_Items.SetElement(copy); break;
            default: m_Items.InsertElement(Herbs(count), bNew: change == "insert new"); break;
        }

        Assert.Equal((order, isNew), (string.Join(", ", m_Seen), Stored().IsNew));
    }

    [Fact]
    public void TheDotOfARemovedItemGoesLast()
    {
        m_Items.InsertElement(Herbs(5), bNew: true);
        using IDisposable kind = Listen();
        m_Items.RemoveElement(ID);
        Assert.Equal(["kind 5", "REMOVE 0", "dot 0"], m_Seen);
    }

    static ItemInfo Herbs(int count) => new() { Item_db_id = ID, Item_meta_id = HERB, Item_count = count };

    Item.Element Stored() => m_Items.GetElement(ID, out Item.Element element) ? element : default;

    /// <summary>"kind" stands for the message to the inventory, "dot" for the badge.</summary>
    IDisposable Listen()
    {
        Item.AddEvent_ChangeAction((_, change) => See(change.ToString()));
        BadgeManager.Instance.GetBadgeNode(eBadgeType.BagConsumablesItem)!.Count.Subscribe(_ => See("dot"), skipFirst: true);
        return MessageManager.Instance!.On<Message.InventoryUpdateItemList>(_ => See("kind"));

        void See(string who) => m_Seen.Add($"{who} {Stored().Count}");
    }
}
