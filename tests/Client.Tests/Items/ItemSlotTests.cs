/*
 * Checks what an item slot shows for counts, locks and clothes, and how slots are used again. The
 * tests create slots under a common window node, set an item or a state and look at the slot's
 * labels and sprites. What a slot shows depends on the meta tables and, for clothes, on the player
 * whose equipment is being viewed. The last test goes through ItemSlotUser instead, which borrows
 * slots from the object pool and returns them on release.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using character_meta;
using item_meta;
using itempath_meta;
using unit_meta;

namespace Ardo.Items;

/// <summary>The item slot that all windows use.</summary>
public sealed class ItemSlotTests : GameHost
{
    const int STACK = 1, SINGLE = 2;

    readonly Node m_Window;

    public ItemSlotTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(
            new item_data { Meta_id = STACK, StackCount = 99 },
            new item_data { Meta_id = SINGLE, StackCount = 1 });
        m_Window = new("window", UIManager.Instance!.Node);
    }

    /// <summary>
    /// Whether a count appears depends on the item's StackCount, not on the count alone: one herb
    /// of a stack shows "1", while one item that can't be stacked shows nothing. A count of 0 is
    /// hidden even for a stack.
    /// </summary>
    [Theory]
    [InlineData(STACK, 24, "24")]
    [InlineData(STACK, 1, "1")]
    [InlineData(STACK, 0, null)]
    [InlineData(SINGLE, 1, null)]
    public void OnlyWhatCanLieInHeapsIsCounted(int item, int count, string? shown)
    {
        ItemSlotUI slot = ItemSlotUI.MakeItemSlotUI(m_Window)!;
        slot.Set(item, ItemGrade_e.Rare, 0, count);
        // A hidden label may still hold old text, so its text is read only while it is active;
        // null stands for hidden.
        Assert.Equal(shown, slot.m_lbCount!.Active ? slot.m_lbCount.Text : null);
    }

    [Fact]
    public void WhatIsWornShowsNoLock()
    {
        ItemSlotUI slot = ItemSlotUI.MakeItemSlotUI(m_Window)!;
        slot.SetEquipped(true);
        slot.SetLock(true);
        Assert.False(slot.m_lockSprite!.Active);
        slot.SetEquipped(false);
        // The lock is set anew after the item is taken off; the test doesn't demand that the
        // earlier call takes effect later.
        slot.SetLock(true);
        Assert.True(slot.m_lockSprite.Active);
    }

    [Fact]
    public void ClothesOfAnotherPlayerShowThatPlayersSex()
    {
        const int COAT = 5, WOMAN = 7;
        MetaTable.Instance.With(new item_data { Meta_id = COAT, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Armour, Itempath_meta_id = COAT });
        MetaTable.Instance.With(new itempath_data { Meta_id = COAT, Path_infos = [new() { Icon_path = "coat" }] });
        MetaTable.Instance.With(new unit_data { Meta_id = WOMAN, Unit_ex_meta_id = WOMAN });
        // The sex is reached in steps: the viewed player's UNIT_META_ID names the unit, its
        // Unit_ex_meta_id the character, and that row says female.
        MetaTable.Instance.With(new character_data { Meta_id = WOMAN, Sex = sex_e.female });
        ItemInfo coat = new() { Item_db_id = COAT, Item_meta_id = COAT, Item_count = 1 };
        Assert.True(Item.Factory.Create(coat, out Item.Element worn));
        ItemSlotUI slot = ItemSlotUI.MakeItemSlotUI(m_Window)!;
        // Nobody is being viewed yet, so this call asks for the plain picture, "coat".
        slot.Set(worn);
        CharacterInfo viewed = DataManager.Instance.Access<CharacterInfo>();
        // The same coat has to be among the viewed player's items; this is how the slot can tell
        // whose clothes it shows.
        viewed.Set(new() { Items = [coat] }, 0, null);
        viewed.SetStat(SyncVar.UNIT_META_ID, WOMAN);
        // The picture is chosen when an item is set, so the slot must be set again to ask for
        // "coat_female".
        slot.Set(worn);
        // The tests have no pictures, so the log names the two that are missing.
        Assert.Equal(["coat", "coat_female"], Messages.Where(message => message.Text.Contains("/coat", StringComparison.Ordinal))
            .Select(message => message.Text.Split('/')[^1].Split(' ')[0]));
    }

    [Fact]
    public void AReturnedSlotServesTheNextWindowWithoutTraces()
    {
        // The pool is filled by a routine over several frames, so time must pass before a slot can
        // be borrowed.
        UIManager.Instance!.StartRoutine(RuntimeObjectManager.Instance!.coLoadObjectPool(0));
        Pass(1);
        ItemSlotUser first = new(), second = new();
        ItemSlotUI slot = first.GetItemSlotUI(m_Window)!;
        // Within one user, the same parent gets the same slot again, not a second one.
        Assert.Same(slot, first.GetItemSlotUI(m_Window));
        slot.Set(STACK, ItemGrade_e.Rare, 0, 5);
        // The item, the count and the check mark are the traces that must be gone later.
        slot.SetCheck(true);
        first.OnRelease();
        Assert.False(slot.Node.ActiveInTree);
        ItemSlotUI next = second.GetItemSlotUI(m_Window)!;
        // Being the same object proves that the slot came back from the pool; a new one would be
        // empty anyway and prove nothing.
        Assert.Same(slot, next);
        Assert.Equal((0, false), (next.MetaID, next.m_checkSprite!.Active));
    }
}
