/*
 * Gives items to a character on the server and watches which of them the client offers to equip.
 * Card finds the notice for an item and Offer the button on it, while Sword reads from the server
 * what is really worn. The tests cover an offer made by hand, auto-play, a set whose effect would
 * be lost, and the buttons for usable items. Level and money are set before Start, so the client
 * begins with them.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Items;
using Ardo.Realm.Net;
using Ardo.Ui;
using item_meta;
using money_meta;
using StartPosition = Ardo.Realm.World.StartPosition;
using Thing = Ardo.Realm.Accounts.Item;
using Travel = Ardo.Realm.World.Travel;

namespace Ardo;

/// <summary>The offer to equip a better item as soon as the player gets it. The upgrades of the old item are passed on.</summary>
public sealed class EquipmentOfferFlowTests : GamePlayer
{
    /// <summary>
    /// BETTER and BEST are weapons in rising order, and SIGN goes into another slot. MEADOW is the
    /// zone to travel to.
    /// </summary>
    const int BETTER = 21010402, BEST = 21010403, SIGN = 30001003, MEADOW = 21102001;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    /// <summary>
    /// Goes through the weapon slot at each call, so after a change it gives the new weapon and not
    /// the one that was worn before.
    /// </summary>
    Thing Sword => Brenna.Items.Find(Brenna.Equips[(int)EquipSlot_e.Weapon1])!;

    /// <summary>
    /// One character goes through the life of an offer: it lapses when the item is lost, passes
    /// upgrades on when accepted, survives a journey, and ends when the item is put on by another
    /// way.
    /// </summary>
    [Fact]
    public void What_is_better_is_offered_where_it_is_found()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            (Brenna.Level, Sword.ReinforceLevel) = (20, 3);
            // Passing on the upgrades costs gold, so the character needs some before the question
            // can be answered with yes.
            game.Wallet.Earn(Brenna, money_type_e.gold, 50_000);
        });
        Start();
        HearOut();
        long gold = Brenna.Gold;

        Find();
        // The item is taken away while the question is open. The question has to close by itself,
        // as there is nothing left to equip.
        game.Do(() => game.Inventory.Take(Brenna, BETTER, 1));
        Await("nothing to ask about", () => !Ui.IsOpenUI(eUI_TYPE.EquipAuto_Hud));
        Find();
        Press("yes", () => Shown<EquipAutoUI_Hud>(eUI_TYPE.EquipAuto_Hud)?.m_btnConfirm);
        // The old sword had three upgrades, and the new one must have the same number. Checking
        // the id alone would miss upgrades that were lost.
        Await("it is worn, and as good as the old one", () => Sword is { MetaId: BETTER, ReinforceLevel: 3 });
        Assert.True(Brenna.Gold < gold);
        Await("the question is gone", () => !Ui.IsOpenUI(eUI_TYPE.EquipAuto_Hud));

        game.Do(() => game.Inventory.Give(Brenna, SIGN, 1));
        // No question is waited for here: pressing the offer is enough to hang the sign.
        Press("the sign", () => Offer(SIGN));
        Await("it hangs", () => Brenna.Equips.ContainsValue(Brenna.Items.Find(item => item.MetaId == SIGN)!.Id));

        game.Do(() => game.Inventory.Give(Brenna, BEST, 1));
        Await("one more is offered", () => Offer(BEST) is not null);
        game.Do(() => Travel.Send(game.PlayerOf(Brenna)!.Avatar!, MEADOW, StartPosition.Of(game.Data.Find<zone_meta.zone_data>(MEADOW)!)));
        // First the offer has to vanish with the journey, then it has to come back. Without this
        // step the next one could be met by the card from before the journey.
        Await("he travels", () => Offer(BEST) is null);
        Await("it is still offered there", () => Offer(BEST) is not null);
        Assert.True(ItemManager.GetElement(Brenna.Items.Find(item => item.MetaId == BEST)!.Id, out Ardo.Data.Item.Element best));
        // Equips through the item manager and leaves the card alone, so the card must notice by
        // itself that its offer is out of date.
        ItemManager.Instance.EquipItem(ItemManager.SlotOf(best), best.DbId, bChangeSocket: true, bRelocate: false);
        Await("put on in the bag, it is offered no longer", () => Sword.MetaId == BEST && Offer(BEST) is null);

        // Ends with the question open and unanswered, so that it can be used both for the item
        // that is lost and for the one that is accepted.
        void Find()
        {
            game.Do(() => game.Inventory.Give(Brenna, BETTER, 1));
            Press("the find", () => Offer(BETTER));
            Await("a question", () => Ui.IsOpenUI(eUI_TYPE.EquipAuto_Hud));
        }
    }

    /// <summary>During auto-play better items are equipped automatically, but not in place of an item that the player has equipped by hand.</summary>
    [Fact]
    public void What_he_has_chosen_stays_on()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() => Brenna.Level = 20);
        Start();
        HearOut();
        game.Do(() => game.Inventory.Give(Brenna, BETTER, 1));
        Await("a find", () => Offer(BETTER) is not null);
        Assert.True(ItemManager.GetElement(Brenna.Items.Find(item => item.MetaId == BETTER)!.Id, out Ardo.Data.Item.Element better));
        // Runs the item's main action, as a press in the bag would. This is what makes the weapon
        // the player's own choice.
        ItemActions.Of(better).Find(action => action.IsMain)!.Run();
        Await("it is worn", () => Sword.MetaId == BETTER);

        Press("the round arrow", () => Ui.Node.GetBelow<Auto.InGameInfoAutoButton>()?.m_btnAuto);
        Await("he follows", () => Auto.AutoPlayManager.Instance.IsAutoQuest());
        // The weapon is given before the sign. Once the sign hangs, auto-play has been at work
        // since the weapon came, so the old weapon still being worn means that it was passed over
        // and not merely late.
        game.Do(() => game.Inventory.Give(Brenna, BEST, 1));
        game.Do(() => game.Inventory.Give(Brenna, SIGN, 1));
        Await("the sign hangs", () => Brenna.Equips.ContainsValue(Brenna.Items.Find(item => item.MetaId == SIGN)!.Id));
        Assert.True(Sword.MetaId == BETTER && Offer(BEST) is not null);
        // The choice binds only auto-play. The player can still accept the offer, and then the
        // better weapon is put on.
        Press("the find", () => Offer(BEST));
        Await("now he wants it", () => Sword.MetaId == BEST);
    }

    /// <summary>Four parts of a set are worn. Of two better hats, only the one that belongs to the set is worth more than the set's effect.</summary>
    [Fact]
    public void What_would_end_a_better_set_is_not_offered()
    {
        const int PLAIN = 21010108, OF_THE_SET = 21010110;
        int[] set = [21010405, 21010106, 21010206, 21010306];
        // Stands in the same order as the set, because Zip pairs them by position: the second
        // part, 21010106, goes on as the helmet.
        EquipSlot_e[] slots = [EquipSlot_e.Weapon1, EquipSlot_e.Helmet, EquipSlot_e.Armour, EquipSlot_e.Shoes];
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Brenna.Level = 20;
            foreach (int part in set) game.Inventory.Give(Brenna, part, 1);
            // The slots are written into a copy that replaces the old dictionary, so whoever still
            // holds the old one sees no half-finished change.
            Brenna.Equips = new(Brenna.Equips);
            foreach ((int part, EquipSlot_e slot) in set.Zip(slots)) Brenna.Equips[(int)slot] = Brenna.Items.Find(item => item.MetaId == part)!.Id;
        });
        Start();
        HearOut();

        game.Do(() => game.Inventory.Give(Brenna, PLAIN, 1));
        // The card must be there with its offer switched off. Waiting only for a missing offer
        // would also be met before the card appears.
        Await("a card without an offer", () => Card(PLAIN) is { m_equip.Active: false });
        game.Do(() => game.Inventory.Give(Brenna, OF_THE_SET, 1));
        Press("the find", () => Offer(OF_THE_SET));
        Await("it is worn", () => Brenna.Items.Find(Brenna.Equips[(int)EquipSlot_e.Helmet])!.MetaId == OF_THE_SET);
    }

    /// <summary>Every usable item has a button to use it. Bath salts and racing items are left out, since they are used elsewhere.</summary>
    [Fact]
    public void Whatever_the_realm_lets_one_use_has_its_button()
    {
        WalkToTheLobby();
        Start();
        Type use = typeof(IItemUse);
        // The kinds are read from the realm's own classes, so a new use is covered without a
        // change here. Each class needs a constructor that takes the game, or the test fails while
        // creating it.
        ItemType_e[] kinds = [.. use.Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(use))
            .Select(type => ((IItemUse)Activator.CreateInstance(type, Realm.Game)!).Kind).Except([ItemType_e.UseBath])];
        // An empty list would let nearly all items slip through the check below, so the search
        // must have found something.
        Assert.NotEmpty(kinds);
        // Keeps rows whose milestone is reached and that are usable by kind or by healing. Of the
        // kind UseEtc only those that name a zone count. What has no main action is listed by kind
        // and name, so a failure tells which items lack a button.
        Assert.Empty(MetaTable.Instance.All<item_data>()
            .Where(row => row.Milestone.IsReached() && (kinds.Contains(row.Item_type) || row.Healing_value > 0)
                && (row.Item_type != ItemType_e.UseEtc || row.Extra_type == Extra_Type_e.Zone_meta_id))
            .Where(row => !ItemActions.Of(Made(row)).Exists(action => action.IsMain)).Select(row => $"{row.Item_type} {row.ItemName}"));

        // Builds the client's view of one piece without giving it to anybody. The id -1 only fills
        // the field, as no stored item stands behind it.
        static Ardo.Data.Item.Element Made(item_data row)
        {
            Ardo.Data.Item.Factory.Create(new() { Item_db_id = -1, Item_meta_id = row.Meta_id, Item_count = 1 }, out Ardo.Data.Item.Element thing);
            return thing;
        }
    }

    /// <summary>
    /// A notice is recognised by the name it shows, so two items with the same name couldn't be
    /// told apart. Closed notices are passed over, and null means that none is open for the item.
    /// </summary>
    static ItemAcquireNotifyElement? Card(int thing) => Ui.Node.GetAll<ItemAcquireNotifyElement>(below: true)
        .Find(notice => notice.IsOpened && notice.m_itemNameLabel.Text == MetaTable.Instance.Get<item_data>(thing)!.ItemName);

    static Button? Offer(int thing) => Card(thing)?.m_equip.GetAll<Button>(below: true).FirstOrDefault();
}
