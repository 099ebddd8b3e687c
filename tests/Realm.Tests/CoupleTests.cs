/*
 * Plays proposals, answers, daily rewards and separations between two characters, and checks what
 * each side is told and what state remains. A proposal needs friendship and an item: Question
 * sends it, the other player takes a letter from the mail with TakeLetter, and Yes answers with
 * that letter. Time only moves when a test advances Clock, which is how proposals expire and new
 * days begin. The state lies in the Couple part of both characters, and the tests compare both
 * sides where one could be left behind.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Rules;
using Ardo.Realm.Social;
using ardo_define;
using ardo_msg_mail;
using ardo_msg_social;
using character_meta;
using item_meta;
using propose_meta;
using result_code;
using Xunit;

namespace Ardo.Tests;

/// <summary>
/// xUnit creates an instance for each test, so each one gets a world of its own from World().
/// </summary>
public sealed class CoupleTests() : WorldHost(World())
{
    /// <summary>
    /// Cups is the item that pays for a proposal, and Letter the one that the other player needs to
    /// accept it.
    /// </summary>
    const int Cups = 701, Letter = 702;

    static GameData World()
    {
        // Proposals are valid for 72 hours, so the tests wait for 73 to let them expire. Both
        // rewards pay 1000 gold, and the one with Payment_type is paid only once: 2000 on the
        // first day and 1000 on later ones.
        GameData world = RealmHost.World();
        // Bots are only created for class rows with a sex.
        world.Find<character_data>(RealmHost.Warrior)!.Sex = sex_e.male;
        world.With(
            new item_data { Meta_id = Cups, Item_type = ItemType_e.propose_set, Extra_value = 1 },
            new item_data { Meta_id = Letter, Item_type = ItemType_e.love_letter },
            new propose_data
            {
                Meta_id = 1, Mail_expire_hour = 72,
                Reward_list =
                [
                    new() { Reward_type = RewardType_e.reward_meta_id, Reward_value = 2 },
                    new() { Reward_type = RewardType_e.reward_meta_id, Reward_value = 2, Payment_type = true },
                ],
            });
        return world;
    }

    [Fact]
    public void Couple_forms_and_is_rewarded_each_day()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        GiveCups(one);
        // The refusal doesn't use up the item, since the same one pays for the proposal below.
        Assert.Equal(ResultCode_e.COUPLE_NOT_FRIEND, anna.Refused<sa_couple_ask_out>(Question(one, other)));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        Assert.Equal("Boris", anna.Ask<sa_couple_ask_out>(Question(one, other)).Target_name);
        Assert.Equal(propose_state.askout, boris.Expect<sn_couple_modify>().Info.Couple_state);
        Assert.DoesNotContain(one.Items, item => item.MetaId == Cups);
        // A friendship can't be ended while a proposal is open.
        Assert.Equal(ResultCode_e.COUPLE_NOT_DELETE_ASKOUT, anna.Refused<sa_remove_social>(new cq_remove_social { Target_pc_db_id = other.Id }));

        Item letter = SayYes(boris, other);
        // The letter names the player who asked, and keeps the style 2 that Question has set.
        Assert.Equal((one.Id, 2), (letter.MakerId, letter.LetterStyle));
        // Each player is told the id of the other one, not his own.
        Assert.Equal((other.Id, one.Id), (anna.Expect<sa_couple_reply_ask_out>().Target_pc_db_id, boris.Expect<sa_couple_reply_ask_out>().Target_pc_db_id));

        // There is a daily reward and one that is given only once.
        long gold = one.Gold;
        anna.Ask<sa_couple_reward>(new cq_couple_reward());
        Assert.Equal(ResultCode_e.COUPLE_REWARD_NOT, anna.Refused<sa_couple_reward>(new cq_couple_reward()));
        Assert.Equal(gold + 2000, one.Gold);
        // The next day's reward is available from a minute before the day begins, however late the last one was taken, and only once.
        Clock.Advance(Tomorrow() - Game.Now - TimeSpan.FromSeconds(50));
        // It is 50 seconds before midnight, so this already counts as the next day's reward. Two
        // minutes later that day has begun, and there is nothing more to take.
        anna.Ask<sa_couple_reward>(new cq_couple_reward());
        Clock.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(ResultCode_e.COUPLE_REWARD_NOT, anna.Refused<sa_couple_reward>(new cq_couple_reward()));
        Assert.Equal(gold + 3000, one.Gold);

        anna.Forget();
        Assert.Equal("Anna", boris.Ask<sa_couple_farewell>(new cq_couple_farewell()).Target_name);
        Assert.Equal("Boris", anna.Expect<sa_couple_farewell>().Target_name);
        Assert.Equal((propose_state.none, propose_state.none), (one.Get<Couple>().State, other.Get<Couple>().State));
        GiveCups(other);
        // Only the player who left has to wait. Boris is refused here, while Anna can propose to
        // him at once below.
        Assert.Equal(ResultCode_e.DB_COUPLE_FAREWELL_PENALTY, boris.Refused<sa_couple_ask_out>(Question(other, one)));
        // A proposal without an answer expires for both players.
        GiveCups(one);
        anna.Ask<sa_couple_ask_out>(Question(one, other));
        anna.Forget();
        Clock.Advance(TimeSpan.FromHours(73));
        Assert.False(anna.Expect<sa_couple_reply_ask_out>().Is_apply);
        // This was refused while the proposal was open, and works now that it has expired.
        anna.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = other.Id });
        Assert.Equal((propose_state.none, propose_state.none), (one.Get<Couple>().State, other.Get<Couple>().State));
    }

    /// <summary>Both players propose at once, before they have read the other one's proposal. This makes them a couple, without an error message.</summary>
    [Fact]
    public void Two_who_ask_each_other_at_once_agree()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        GiveCups(one);
        GiveCups(other);
        anna.Ask<sa_couple_ask_out>(Question(one, other));
        // Her own open proposal keeps Anna from sending another one.
        Assert.Equal(ResultCode_e.COUPLE_ALREADY, Again(anna, one, other));
        // Send instead of Ask, because the crossing proposal isn't answered as a proposal. Both
        // get the message that a proposal was accepted.
        boris.Send(Question(other, one));
        Assert.True(boris.Expect<sa_couple_reply_ask_out>().Is_apply);
        Assert.True(anna.Expect<sa_couple_reply_ask_out>().Is_apply);
        Assert.Equal((propose_state.couple, propose_state.couple), (one.Get<Couple>().State, other.Get<Couple>().State));
        // The second player hasn't used up the items for a proposal, and can still accept the first one's letter.
        Assert.Contains(other.Items, item => item.MetaId == Cups);
        // Boris still has Anna's letter in his mail. Accepting it late has to succeed and leave
        // the couple as it is.
        SayYes(boris, other);
        Assert.True(boris.Expect<sa_couple_reply_ask_out>().Is_apply);
        Assert.Equal(propose_state.couple, one.Get<Couple>().State);
    }

    /// <summary>Anna and Boris have separated, and he proposes again. He can't accept the proposal that she had sent before the separation.</summary>
    [Fact]
    public void Proposal_from_before_a_separation_cannot_be_accepted()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        GiveCups(one);
        GiveCups(other);
        anna.Ask<sa_couple_ask_out>(Question(one, other));
        boris.Send(Question(other, one));
        Assert.True(boris.Expect<sa_couple_reply_ask_out>().Is_apply);
        anna.Ask<sa_couple_farewell>(new cq_couple_farewell());
        // Boris can pay with the item that his first, crossing proposal didn't use up. Since Anna
        // ended the relationship, he doesn't have to wait.
        boris.Ask<sa_couple_ask_out>(Question(other, one));
        Assert.Equal(ResultCode_e.COUPLE_NOT, boris.Refused<sa_couple_reply_ask_out>(Yes(TakeLetter(boris, other))));
        // The refused old letter must not damage the new proposal, which stays open on both sides.
        Assert.Equal((propose_state.askout, propose_state.askout), (one.Get<Couple>().State, other.Get<Couple>().State));
        // Anna can still accept the new proposal.
        SayYes(anna, one);
        Assert.True(boris.Expect<sa_couple_reply_ask_out>().Is_apply);
        Assert.Equal(propose_state.couple, one.Get<Couple>().State);
    }

    /// <summary>
    /// Gives the item first, so that the refusal is about the open proposal and not about a missing
    /// item.
    /// </summary>
    ResultCode_e Again(TestClient client, Character from, Character to)
    {
        GiveCups(from);
        return client.Refused<sa_couple_ask_out>(Question(from, to));
    }

    /// <summary>Proposals that were saved before `HasAsked` existed have to expire, too.</summary>
    [Fact]
    public void Proposals_from_older_saves_expire()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        GiveCups(one);
        anna.Ask<sa_couple_ask_out>(Question(one, other));
        // Puts the character into the state of an older save, in which nothing tells who of the
        // two has asked.
        Game.Do(() => one.Get<Couple>().HasAsked = false);
        Clock.Advance(TimeSpan.FromHours(73));
        Assert.False(anna.Expect<sa_couple_reply_ask_out>().Is_apply);
        // Waits for the answer to an unrelated request, so that a message sent before it would
        // have arrived. Only Anna, who asked, may hear of the expiry.
        boris.Ask<ardo_msg_auth.sa_platform_info>(new ardo_msg_auth.cq_platform_info());
        Assert.DoesNotContain(ardo_msg.Id_e.sa_couple_reply_ask_out, boris.Arrived);
    }

    /// <summary>Boris is away for longer than the proposal is valid, and comes back before Anna does.</summary>
    [Fact]
    public void A_proposal_to_somebody_who_stays_away_costs_nothing_and_is_no_refusal()
    {
        TestClient anna = Play("Anna");
        Play("Boris").Dispose();
        // Boris only had to join once, so that his character exists. The test goes on when Anna is
        // the only player left.
        AwaitPlayers(1);
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        GiveCups(one);
        anna.Ask<sa_couple_ask_out>(Question(one, other));
        anna.Dispose();
        AwaitPlayers(0);
        Clock.Advance(TimeSpan.FromHours(73));
        using TestClient boris = Play("Boris", other.Id);
        one = Find("Anna");
        // News would hold an answer that Anna has yet to hear. It is None, since an expired
        // proposal to an absent player isn't a refusal, and the item is back in her bag.
        Assert.Equal((propose_state.none, CoupleAnswer.None), (one.Get<Couple>().State, one.Get<Couple>().News));
        Assert.Contains(one.Items, item => item.MetaId == Cups);
    }

    [Fact]
    public void Neighbours_refuse_new_friends_before_they_pay_and_accept_old_ones_however_late()
    {
        using TestClient anna = Play("Anna");
        Character one = Find("Anna"), neighbour = null!;
        Game.Do(() => Game.Get<Friends>().Join(one, neighbour = Game.Get<BotCharacters>().All[0]));
        GiveCups(one);
        // The bot refuses because the friendship is new. Seven days later the same item still
        // pays, so the refusal cost nothing.
        Assert.Equal(ResultCode_e.SOCIAL_REQ_COOLTIME, anna.Refused<sa_couple_ask_out>(Question(one, neighbour)));
        Clock.Advance(TimeSpan.FromDays(7));
        anna.Ask<sa_couple_ask_out>(Question(one, neighbour));
        // The computer sleeps for longer than proposals are valid.
        Clock.Advance(TimeSpan.FromDays(4));
        // Four days are 96 hours, more than the 72 for which a proposal is valid. The bot's yes
        // still has to win over the expiry.
        Assert.True(anna.Expect<sa_couple_reply_ask_out>().Is_apply);
    }

    [Fact]
    public void Whoever_is_left_while_he_is_away_hears_it_later_and_whoever_parts_waits()
    {
        using TestClient anna = Play("Anna");
        Play("Boris").Dispose();
        AwaitPlayers(1);
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        // Writes the couple into both characters directly, because Boris is away and can't accept
        // a letter.
        Game.Do(() =>
        {
            Game.Get<Friends>().Join(one, other);
            foreach ((Character who, Character to) in new[] { (one, other), (other, one) })
                (who.Get<Couple>().State, who.Get<Couple>().Partner, who.Get<Couple>().Row) = (propose_state.couple, to.Id, 1);
        });
        // Ending the friendship also ends the couple, and counts as a separation by Anna.
        anna.Ask<sa_remove_social>(new cq_remove_social { Target_pc_db_id = other.Id });
        using TestClient boris = Play("Boris", other.Id);
        Pass(6);
        Assert.Equal("Anna", boris.Expect<sa_couple_farewell>().Target_name);
        // Separated players have to be friends again, or the refusal below would be about the
        // friendship and not about the waiting time.
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        GiveCups(one);
        Assert.Equal(ResultCode_e.DB_COUPLE_FAREWELL_PENALTY, anna.Refused<sa_couple_ask_out>(Question(one, other)));
    }

    [Fact]
    public void Nobody_has_two_presents_a_day_by_parting_and_asking_again()
    {
        using TestClient anna = Play("Anna"), boris = Play("Boris");
        (Character one, Character other) = (Find("Anna"), Find("Boris"));
        Game.Do(() => Game.Get<Friends>().Join(one, other));
        long gold = one.Gold;
        for (int i = 0; i < 2; i++)
        {
            GiveCups(one);
            anna.Ask<sa_couple_ask_out>(Question(one, other));
            SayYes(boris, other);
            // Waits until Boris's yes has been handled, since the reward can only be asked for by
            // a couple.
            anna.Expect<sa_couple_reply_ask_out>();
            if (i == 0) anna.Ask<sa_couple_reward>(new cq_couple_reward());
            else Assert.Equal(ResultCode_e.COUPLE_REWARD_NOT, anna.Refused<sa_couple_reward>(new cq_couple_reward()));
            Assert.Equal(gold + 2000, one.Gold);
            // Boris leaves, so the waiting time falls on him and Anna can propose again in the
            // second round.
            if (i == 0) boris.Ask<sa_couple_farewell>(new cq_couple_farewell());
        }
        Clock.Advance(Tomorrow() - Game.Now + TimeSpan.FromMinutes(1));
        anna.Ask<sa_couple_reward>(new cq_couple_reward());
        // Only the daily 1000 is added. The reward that is given once isn't paid again for the
        // renewed couple.
        Assert.Equal(gold + 3000, one.Gold);
    }

    /// <summary>
    /// Doesn't wait for the answer, which goes to both players, so the caller has to expect it
    /// before relying on the new state.
    /// </summary>
    static Item SayYes(TestClient client, Character character)
    {
        Item letter = TakeLetter(client, character);
        client.Send(Yes(letter));
        return letter;
    }

    static cq_couple_reply_ask_out Yes(Item letter) => new() { Is_apply = true, Itemdbid = letter.Id, Itemmetaid = Letter };

    /// <summary>
    /// Single throws unless exactly one mail is waiting. The letter only becomes an item when the
    /// mail's content is taken, and its id is needed for the answer.
    /// </summary>
    static Item TakeLetter(TestClient client, Character character)
    {
        mail_info mail = client.Ask<sa_mail_list>(new cq_mail_list { Box_type = mail_box_type_e.mail, Count = 9 }).Mail_info_list.Single();
        client.Ask<sa_mail_reward>(new cq_mail_reward { Reward_mail_infos = [new() { Mail_id = mail.Mail_id }] });
        return character.Items.Find(item => item.MetaId == Letter)!;
    }

    DateTime Tomorrow() => Game.Read(() => Game.Calendar.Tomorrow);

    void GiveCups(Character character) => Game.Do(() => Game.Inventory.Give(character, Cups, 1));

    /// <summary>
    /// The character must have the item, otherwise Find returns null and this throws before
    /// anything is sent. Call GiveCups first.
    /// </summary>
    static cq_couple_ask_out Question(Character from, Character to) =>
        new() { Itemdbid = from.Items.Find(item => item.MetaId == Cups)!.Id, Itemmetaid = Cups, Target_pc_db_id = to.Id, Letter_style_no = 2 };
}
