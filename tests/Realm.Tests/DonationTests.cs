using Ardo.Realm.Accounts;
using Ardo.Realm.Rankings;
using Ardo.Realm.Rules;
using ardo_define;
using ardo_msg_area;
using ardo_msg_rank;
using money_meta;
using rank_meta;
using result_code;
using reward_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>Donations, their ranking and its rewards.</summary>
public sealed class DonationTests() : WorldHost(World())
{
    const int Tea = 71, Thanks = 72;

    [Fact]
    public void Who_gives_is_seen_at_once_and_thanked_each_day_and_each_week()
    {
        using TestClient anna = Play("Anna");
        Character character = Find("Anna");
        Game.Do(() => Game.Wallet.Earn(character, money_type_e.auction_diamond, 10));
        Assert.Equal(ResultCode_e.INVALID_PARAMETER, Refusal(anna, 3)); // refused, since the character's level is too low
        Game.Do(() => character.Level = 18);
        Assert.Equal(ResultCode_e.NOT_ENOUGH_MONEY, Refusal(anna, 11));
        Assert.Equal(ResultCode_e.INVALID_PARAMETER, Refusal(anna, 0));
        Assert.Equal(ResultCode_e.INVALID_PARAMETER, Refusal(anna, -4));
        Assert.Equal(ResultCode_e.INVALID_PARAMETER,
            anna.Refused<sa_donation_npc>(new cq_donation_npc { Money_type = (int)money_type_e.gold, Donation_money = 1 }));

        Assert.Equal(7, anna.Ask<sa_donation_npc>(Gift(3)).Remain_money);
        Assert.Equal(3, Board(anna).My_info.My_rank_point_64);
        Assert.Equal(5, anna.Ask<sa_donation_npc>(Gift(2)).Remain_money);
        Assert.Equal((1, 5L, 5L), Board(anna).My_info is var mine
            ? (mine.My_rank, mine.My_rank_point_64, Wallet.AmountOf(character, money_type_e.auction_diamond)) : default);

        // The ranking's daily reward arrives by mail, and at the end of the week another one. The test begins on a Thursday.
        Assert.Equal([], Rewards(character));
        Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal([Tea], Rewards(character));
        Game.Do(() => Game.Get<Rankings>().PayRewards());
        Assert.Equal([Tea], Rewards(character));
        Clock.Advance(TimeSpan.FromDays(3));
        Assert.Equal([Tea, Tea, Thanks], Rewards(character));
    }

    static int[] Rewards(Character character) =>
        [.. character.Get<Realm.Social.Inbox>().Letters.SelectMany(letter => letter.Rewards).Select(reward => (int)reward.Value)];

    static cq_donation_npc Gift(int amount) => new() { Money_type = (int)money_type_e.auction_diamond, Donation_money = amount };

    static ResultCode_e Refusal(TestClient client, int amount) => client.Refused<sa_donation_npc>(Gift(amount));

    static sa_rank_list Board(TestClient client) => client.Ask<sa_rank_list>(new cq_rank_list
    {
        Type = rank_type_e.donation, Second_type = rank_second_type_e.RANK_POINT, Rank_begin = 1, Rank_end = 300, Need_my_info = true,
    });

    static GameData World()
    {
        GameData data = RealmHost.World();
        data.With(new rank_data
        {
            Meta_id = 1, Rank_type = rank_type_e.donation, Rank_second_type = rank_second_type_e.RANK_POINT,
            Grade_infos = [new() { Grade_rank_min = 1, Grade_rank_max = 3, Week_reward_meta_id = Tea, Season_reward_meta_id = Thanks }],
        });
        reward_data Row(int id) => new() { Meta_id = id, Reward_type_value_list = [new() { Type = RewardType_e.gold, Value = id }] };
        data.With(Row(Tea), Row(Thanks));
        return data;
    }
}
