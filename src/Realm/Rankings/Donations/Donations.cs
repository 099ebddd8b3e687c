using Ardo.Realm.Bots;
using ardo_msg_area;
using money_meta;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Handles donations of trade diamonds, which are ranked in each season.</summary>
public sealed class Donations(GameServer server) : IFeature
{
    /// <summary>The level from which characters can donate.</summary>
    const int Level = 18;

    // Each day, one of every Givers bots donates, at most Most trade diamonds.
    const int Givers = 4, Most = 3;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_donation_npc>(Take);
        server.Ticked += LetBotsDonate;
    }

    void Take(Player player, cq_donation_npc request)
    {
        Character character = player.Session!.Character!;
        int amount = request.Donation_money;
        if (request.Money_type != (int)money_type_e.auction_diamond || amount < 1 || character.Level < Level)
        {
            player.Refuse<sa_donation_npc>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        long held = Wallet.AmountOf(character, money_type_e.auction_diamond);
        if (held < amount)
        {
            player.Refuse<sa_donation_npc>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        // Sent before the new amount of currency, since the client still needs the old amount for its calculation.
        player.Send(new sa_donation_npc { Remain_money = (int)Math.Min(int.MaxValue, held - amount) });
        server.Wallet.Pay(character, new Price(money_type_e.auction_diamond, amount));
        Count(character, amount);
    }

    void Count(Character character, int amount)
    {
        Rankings rankings = server.Get<Rankings>();
        rankings.PayRewards();
        character.Get<DonationSeason>()[Season.At(server.Now).Number] += amount;
        rankings.UpdatePoints(character, rank_type_e.donation);
    }

    /// <summary>Lets some bots donate, once a day.</summary>
    void LetBotsDonate()
    {
        BotDonationState day = server.Accounts.Realm.Get<BotDonationState>();
        int today = Season.DayAt(server.Now);
        if (day.Last == today)
            return;
        day.Last = today;
        foreach (Character neighbour in server.Get<BotCharacters>().All.Where(neighbour => neighbour.Level >= Level && (neighbour.Id + today) % Givers == 0)
            .ToArray())
            Count(neighbour, 1 + (int)((neighbour.Id + (today / Givers)) % Most));
    }
}
