/*
 * Plays one or two clients against a game world built by World(), and checks how costumes are
 * worn, sat on, drawn, broken up, bought and collected. A test usually gives a character clothes
 * or money through Game.Do, sends requests with Ask or Refused, and compares the replies, the
 * messages to other players and the character's state. The expected numbers follow from the rows
 * in World(), so a changed price, rate or power there also changes the sums in the tests. Give and
 * Power look the character up by name at each call, so they still work after a restart has
 * replaced the character object.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using Ardo.Wire;
using ability_meta;
using ardo_msg_area;
using ardo_msg_inventory;
using costume_extraction_meta;
using costume_meta;
using costumeCollection_meta;
using costumegacha_meta;
using money_meta;
using result_code;
using reward_meta;
using store_meta;
using storeproduct_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Costumes: wearing, drawing, extracting stats and collections.</summary>
public sealed class CostumeTests() : WorldHost(World())
{
    /// <summary>
    /// The ids of the rows in World(). Look is added to a costume's id to get the item id that
    /// other players see, so the hat appears as 2001 and the coat as 2002. Gold is the reward that
    /// the collection pays, 1000 gold.
    /// </summary>
    const int Hat = 1, Coat = 2, Dancer = 3, Wings = 4, Chair = 5, Look = 2000, Trunk = 1, Ticket = 90, Outfit = 91, Book = 1, Gold = 2;
    /// <summary>
    /// The keys of Costume_equips, which maps a place on the body to the costume worn there.
    /// </summary>
    const int HatSlot = 3, CoatSlot = 4, WingSlot = 6, ChairSlot = 7;

    [Fact]
    public void Clothes_are_worn_in_their_places_by_those_who_have_them_and_seen_by_all()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        Pass(1);
        Give("Anna", Hat, Coat, Dancer, Wings);
        Assert.Equal([Hat, Coat, Dancer, Wings], anna.Expect<sn_costume_add>().Add_costume_meta_ids);
        int alone = Power("Anna");
        // Four wishes that have to fail: a chair that Anna doesn't own, a hat in the coat's place,
        // a hat together with a full-body costume, and an id without a costume.
        Dictionary<int, int>[] lies =
            [new() { [ChairSlot] = Chair }, new() { [CoatSlot] = Hat }, new() { [HatSlot] = Hat, [CoatSlot] = Dancer }, new() { [HatSlot] = 99 }];
        foreach (Dictionary<int, int> lie in lies)
            Assert.Equal(ResultCode_e.ITEM_NOT_EQUIP, anna.Refused<sa_costume_equip>(Wish(lie)));

        anna.Ask<sa_costume_equip>(Wish(new() { [HatSlot] = Hat, [CoatSlot] = Coat }));
        sn_items_equip seen = Seen(boris);
        // Equip_helmet stays 0 until the message with the new hat arrives, so the loop ends at the
        // first message that shows it.
        while (seen.Equip_helmet == 0)
            seen = Seen(boris); // skips the message about the armour in which the player arrived
        Assert.Equal((Look + Hat, Look + Coat), (seen.Equip_helmet, seen.Equip_armour));
        // Hat and coat add the powers 5 and 7 from World().
        Assert.Equal(alone + 5 + 7, Power("Anna"));
        anna.Ask<sa_costume_equip>(Wish(new() { [HatSlot] = Hat, [CoatSlot] = Coat }, hidesHat: true));
        // The pattern gives one message a name, so that both values come from the same message. A
        // second call of Seen would take the next one. Hiding the hat only clears the helmet, and
        // the coat stays visible.
        Assert.Equal((0, Look + Coat), Seen(boris) is var bare ? (bare.Equip_helmet, bare.Equip_armour) : default);

        // A full-body costume replaces hat, coat and shoes.
        anna.Ask<sa_costume_equip>(Wish(new() { [CoatSlot] = Dancer, [WingSlot] = Wings }));
        Assert.Equal((0, Look + Dancer, 0, Look + Wings),
            Seen(boris) is var whole ? (whole.Equip_helmet, whole.Equip_armour, whole.Equip_shoes, whole.Equip_wing) : default);
        anna.Ask<sa_costume_equip>(Wish(new() { [CoatSlot] = Dancer }, hidesAll: true));
        Assert.Equal(0, Seen(boris).Equip_armour);
    }

    [Fact]
    public void Who_sits_on_a_chair_of_his_own_gets_up_when_he_walks()
    {
        // Anna's client is closed at the end of the inner block, and so before Boris's.
        TestClient anna = Play("Anna");
        using TestClient boris = Play("Boris");
        using (anna)
        {
            Pass(1);
            Give("Anna", Chair);
            cq_costume_chair_sit wish = new() { Costume_chair_meta_id = Chair };
            // Owning the chair isn't enough. It has to be worn in its place before anybody can sit
            // on it.
            Assert.Equal(ResultCode_e.DO_NOT_EQUIP_COSTUME_CHAIR, anna.Refused<sa_costume_chair_sit>(wish));
            anna.Ask<sa_costume_equip>(Wish(new() { [ChairSlot] = Chair }));
            anna.Ask<sa_costume_chair_sit>(wish);
            Assert.Equal(Chair, boris.Expect<sn_costume_chair_sit>().Costume_chair_meta_id);
            // Walking has to reset the variable that shows the chair to others. If the variable is
            // missing, this counts as 0, which means no chair.
            anna.Tell(new cn_zone_move_unit { Dest_x = 2, Dest_z = 2 });
            Pass(1);
            Assert.Equal(0,
                Game.Accounts.FindCharacter("Anna") is { } character && Avatar(character).Variables.TryGetValue(SyncVar.PC_COSTUME_CHAIR_META_ID, out int chair)
                    ? chair : 0);
        }
    }

    [Fact]
    public void Costume_gacha_draws_by_its_rates_and_checks_the_price()
    {
        costumegacha_data trunk = Game.Data.Find<costumegacha_data>(Trunk)!;
        Dictionary<int, int> drawn = [];
        // The fixed seed repeats the same draws in each run, so the check of the rates can't fail
        // by chance.
        Random random = new(7);
        for (int i = 0; i < 100_000; i++)
        {
            int piece = WeightedChoice.Draw(trunk.Rewards, entry => entry.Rate, random)!.Costume_meta_id;
            drawn[piece] = drawn.GetValueOrDefault(piece) + 1;
        }
        // The rates add up to 10,000 and there are 100,000 draws, so a count divided by 10 is on
        // the scale of the rates. The hat with rate 7000 should come about 70,000 times, and
        // 66,500 to 73,500 are accepted.
        foreach (CostumeGachaReward piece in trunk.Rewards)
            Assert.InRange(drawn[piece.Costume_meta_id] / 10.0, piece.Rate * .95, piece.Rate * 1.05);

        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        cq_costumegacha_summon one = new() { Costumegacha_meta_id = Trunk, Summon_type = costumegacha_summon_type_e.summon_1 };
        cq_costumegacha_summon ten = new() { Costumegacha_meta_id = Trunk, Summon_type = costumegacha_summon_type_e.summon_10 };
        cq_costumegacha_reward certain = new() { Costumegacha_meta_id = Trunk };
        // One ticket and 9 diamonds pay for single draws, but not for ten: even if the ticket
        // counted, the other nine would cost 27 diamonds.
        Game.Do(() => (character.Diamond, character.Get<Currencies>().Amounts[money_type_e.golden_ticket]) = (9, 1));
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_costumegacha_summon>(ten));
        Assert.Single(anna.Ask<sa_costumegacha_summon>(one).Costumes);
        // Without a second ticket the draw costs diamonds.
        anna.Ask<sa_costumegacha_summon>(one);
        // The first draw took the ticket and the second one 3 diamonds, which leaves 6. The
        // refused ten draws cost nothing.
        Assert.Equal((6, 0), (character.Diamond, Wallet.AmountOf(character, money_type_e.golden_ticket)));
        // The guaranteed costume needs 12 draws, and so far there were two.
        Assert.Equal(ResultCode_e.COSTUMEGACHA_REWARD_NOT_YET, anna.Refused<sa_costumegacha_reward>(certain));
        Game.Do(() => character.Get<Currencies>().Amounts[money_type_e.golden_ticket] = 10);
        sa_costumegacha_summon many = anna.Ask<sa_costumegacha_summon>(ten);
        // The count goes on over single and tenfold draws: 1 + 1 + 10 = 12, just enough for the
        // guaranteed costume.
        Assert.Equal((10, 12), (many.Costumes.Count, many.Costumegacha_summon_count));
        Assert.Equal([Dancer], anna.Ask<sa_costumegacha_reward>(certain).Costumes);
        Assert.Equal(ResultCode_e.COSTUMEGACHA_REWARD_ALREADY, anna.Refused<sa_costumegacha_reward>(certain));
        // Twelve drawn costumes and the guaranteed one. Owned counts duplicates, so the sum
        // doesn't depend on what was drawn.
        Assert.Equal(13, character.Get<CostumeState>().Owned.Values.Sum());
    }

    [Fact]
    public void Guaranteed_costume_is_mailed_after_its_gacha_closes()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        // Sets the number of draws to the limit directly, which leaves the guaranteed costume
        // earned but not collected.
        Game.Do(() => character.Get<CostumeState>().Draws[Trunk] = Game.Data.Find<costumegacha_data>(Trunk)!.Decusion_count);
        EnterZone(anna, 0);
        Assert.Empty(Rewards());
        // Changes a row of the running world. World() creates this row anew for each test, so the
        // other tests still see an open gacha.
        Game.Data.Find<costumegacha_data>(Trunk)!.Visible = false;
        EnterZone(anna, 0);
        // The second entry shows that the costume is mailed once only. Otherwise the list below
        // would hold two rewards.
        EnterZone(anna, 0);
        Assert.Equal([new(ardo_define.RewardType_e.costume_meta_id, Dancer)], Rewards());

        List<AssetReward> Rewards() => [.. character.Get<Inbox>().Letters.SelectMany(letter => letter.Rewards)];
    }

    [Fact]
    public void Clothes_become_star_dust_and_strength_and_stay_so()
    {
        // Not a using declaration, since the variable gets a second client after the restart.
        TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        Give("Anna", Hat, Hat, Hat, Coat);
        anna.Ask<sa_costume_equip>(Wish(new() { [HatSlot] = Hat }));
        cq_costumegacha_disassemble Apart(int costume, int count) => new() { Disassemble_costumes = new() { [costume] = count } };
        // One of the three hats is worn, so only two can be broken up. A count of zero or less and
        // a costume that Anna doesn't own are refused as well.
        foreach ((int costume, int count) in ((int, int)[])[(Hat, 3), (Coat, 0), (Coat, -1), (Wings, 1)])
            Assert.Equal(ResultCode_e.COSTUMEGACHA_DISASSEMBLE_ERROR, anna.Refused<sa_costumegacha_disassemble>(Apart(costume, count)));
        anna.Ask<sa_costumegacha_disassemble>(Apart(Coat, 1));
        Assert.Equal(60, Dust(character));

        cq_costumegacha_buy wish = new() { Costumes = [Wings] };
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, anna.Refused<sa_costumegacha_buy>(wish));
        // Replaces the 60 from the coat instead of adding to it. The wings cost 100, which leaves
        // 45.
        Game.Do(() => character.Get<Currencies>().Amounts[money_type_e.powder] = 145);
        anna.Ask<sa_costumegacha_buy>(wish);
        // Anna now owns the wings and also has too little dust. The reply names the first reason,
        // so ownership takes precedence over the price.
        Assert.Equal(ResultCode_e.COSTUMEGACHA_BUY_ERROR, anna.Refused<sa_costumegacha_buy>(wish));
        Assert.Equal(45, Dust(character));

        // One of three equal hats is worn, so stats can be extracted from the other two, here with a restart in between.
        int alone = Power("Anna");
        cq_costume_extraction spare = new() { Costume_meta_id = Hat };
        Assert.Equal(3, anna.Ask<sn_costume_extraction>(spare).Info.Extraction_abilitys.Count);
        // The three offers are numbered from 0, so 3 is the first number without an offer. The
        // refusal leaves the extraction open, as the decision after the restart shows.
        Assert.Equal(ResultCode_e.COSTUMEEXTRACTION_NOT_FIND,
            anna.Refused<sa_costume_extraction_decide>(new cq_costume_extraction_decide { Decide = true, No = 3 }));
        anna.Dispose();
        Host.Restart();
        anna = Play("Anna", character.Id);
        using (anna)
        {
            // The restart loads the characters again, so the old object would no longer show what
            // happens in the game.
            character = Game.Accounts.FindCharacter("Anna")!;
            // The open extraction was saved, and is sent again when Anna returns.
            Assert.Equal(Hat, anna.Expect<sn_costume_extraction>().Info.Extraction_costume_meta_id);
            anna.Ask<sa_costume_extraction_decide>(new cq_costume_extraction_decide { Decide = true, No = 1 });
            // Offer 1 is the second one, with power 30. The extraction used up one of three hats
            // and 10 of 45 dust.
            Assert.Equal((alone + 30, 2, 35), (Power("Anna"), character.Get<CostumeState>().Owned[Hat], Dust(character)));
            Assert.Equal(Hat, character.Get<CostumeState>().Worn[HatSlot]);
            anna.Ask<sn_costume_extraction>(spare);
            // Decide is false by default, so this declines the offer. The power and the remaining
            // hats stay as they were.
            anna.Ask<sa_costume_extraction_decide>(new cq_costume_extraction_decide());
            Assert.Equal((alone + 30, 2), (Power("Anna"), character.Get<CostumeState>().Owned[Hat]));
        }
    }

    [Fact]
    public void An_outfit_is_sold_while_a_piece_of_it_is_missing()
    {
        using TestClient anna = Play("Anna");
        // Two points pay for both attempts, so the second one can't fail for lack of money. It is
        // refused because Anna then has the hat and the coat.
        Game.Do(() => Game.Wallet.Earn(Game.Accounts.FindCharacter("Anna")!, money_type_e.eventpoint, 2));
        Give("Anna", Hat);
        cq_buy_product wish = new() { Product_instance_id = Outfit, Buy_count = 1, Price1_value = 1 };
        anna.Ask<sa_buy_product>(wish);
        Assert.Equal(ResultCode_e.COSTUME_BUY, anna.Refused<sa_buy_product>(wish));
    }

    [Fact]
    public void A_collection_remembers_what_somebody_had_and_pays_once()
    {
        using TestClient anna = Play("Anna");
        Character character = Game.Accounts.FindCharacter("Anna")!;
        cq_collection_recv_reward wish = new() { Collection_meta_id = Book };
        Give("Anna", Hat);
        Assert.Equal([Hat], Assert.Single(anna.Expect<sn_collection_update>().Collections).Collections);
        // The hat is gone afterwards, but the collection still counts it. Only the coat is missing
        // for the reward.
        anna.Ask<sa_costumegacha_disassemble>(new cq_costumegacha_disassemble { Disassemble_costumes = new() { [Hat] = 1 } });
        Assert.Equal(ResultCode_e.COLLECTION_NOT_COMPLETED, anna.Refused<sa_collection_recv_reward>(wish));
        Give("Anna", Coat);
        (long gold, int alone) = (character.Gold, Power("Anna"));
        anna.Ask<sa_collection_recv_reward>(wish);
        // The power was measured after the coat was given, so the 9 come from the collection's
        // ability alone.
        Assert.Equal((gold + 1000, alone + 9), (character.Gold, Power("Anna")));
        Assert.Equal(ResultCode_e.COLLECTION_REWARDED, anna.Refused<sa_collection_recv_reward>(wish));
    }

    void Give(string name, params int[] costumes) => Game.Do(() => Game.Get<CostumeInventory>().Give(Game.Accounts.FindCharacter(name)!, costumes));

    int Power(string name) => Stats.Power(Game.Accounts.FindCharacter(name)!, Game.Data);

    /// <summary>
    /// Needs a character whose player is online and has an avatar in the world, otherwise it
    /// throws.
    /// </summary>
    Realm.World.Avatar Avatar(Character character) => Game.PlayerOf(character)!.Avatar!;

    static long Dust(Character character) => Wallet.AmountOf(character, money_type_e.powder);

    static sn_items_equip Seen(TestClient client) => client.Expect<sn_items_equip>();

    static cq_costume_equip Wish(Dictionary<int, int> worn, bool hidesHat = false, bool hidesAll = false) =>
        new() { Equip_info = new() { Costume_equips = worn, Disabled_helmet = hidesHat, Disabled_all_costume = hidesAll } };

    static GameData World()
    {
        // The price of a draw without a ticket isn't in the gacha's row. The configuration names a
        // store product for it, here the one that costs 3 diamonds.
        GameData data = new(RealmHost.World()) { Config = RealmHost.World().Config with { costume = new() { costumegacha_ticket_storeproduct_ID = Ticket } } };
        // Creates a costume that costs 100 dust and gives 60 when it is broken up. `place` writes
        // the look into the item field that fits the costume, for example 2001 into the helmet
        // field for the hat.
        costume_data Piece(int id, int power, Action<costume_data, int> place, costume_type_e type = costume_type_e.part)
        {
            costume_data row = new()
            {
                Meta_id = id, Type = type, Sellable = true, Money_type = money_type_e.powder, Money_value = 100, Disassemble_value = 60,
                Ability_meta_id = power, Extraction_meta_id = 1,
            };
            place(row, Look + id);
            return row;
        }
        data.With(
            Piece(Hat, 5, (row, look) => row.Item_meta_helmet_id = look),
            Piece(Coat, 7, (row, look) => row.Item_meta_armour_id = look),
            Piece(Dancer, 9, (row, look) => row.Item_meta_armour_id = look, costume_type_e.all_not_weapon),
            Piece(Wings, 0, (row, look) => row.Item_meta_wing_id = look),
            Piece(Chair, 0, (row, look) => row.Item_meta_chair_id = look));
        // Each ability's power equals its id, so the tests can add up ids. 5, 7 and 9 belong to
        // costumes, 9 also to the collection, and 20, 30 and 40 to the extraction.
        data.With(((int[])[5, 7, 9, 20, 30, 40]).Select(power => new ability_data { Meta_id = power, Combat_power = power }));
        // A list with a single entry leaves nothing to chance, so an extraction offers 20, 30 and
        // 40 in this order.
        static List<ability_info> One(int ability) => [new() { Ability_meta_id = ability, Rate = 1 }];
        data.With(
            new costume_extraction_data
            {
                Meta_id = 1, Need_powder_value = 10, Ability01_list = One(20), Ability02_list = One(30), Ability03_list = One(40),
            },
            new costumeCollection_data
            {
                Meta_ID = Book, Reward_meta_id = Gold, Reward_Ability_Id = 9,
                Collections =
                [
                    new() { Collection_type = collectionType_e.costume, Collection_id = Hat },
                    new() { Collection_type = collectionType_e.costume, Collection_id = Coat },
                ],
            },
            new costumegacha_data
            {
                Meta_id = Trunk, Visible = true, Costumegacha_type = costumegacha_type_e.dress, Summon_price_type = money_type_e.golden_ticket,
                Summon_1 = 1, Summon_10 = 10, Decusion_count = 12,
                Rewards =
                [
                    new() { Costume_meta_id = Hat, Rate = 7000 },
                    new() { Costume_meta_id = Coat, Rate = 2500 },
                    new() { Costume_meta_id = Wings, Rate = 500 },
                ],
                Decusion_rewards = [new() { Costume_meta_id = Dancer }],
            },
            new storeproduct_data { Meta_id = Ticket, Price1_type = money_type_e.diamond, Price1_value = 3 },
            new store_data { Meta_id = 1, Type = store_category_e.event_ },
            new storeproduct_data { Meta_id = Outfit, Store_meta_id = 1, Price1_type = money_type_e.eventpoint, Price1_value = 1, Reward_meta_id = Outfit },
            new reward_data
            {
                Meta_id = Outfit,
                Reward_type_value_list =
                [
                    new() { Type = ardo_define.RewardType_e.costume_meta_id, Value = Hat },
                    new() { Type = ardo_define.RewardType_e.costume_meta_id, Value = Coat },
                ],
            });
        return data;
    }
}
