/*
 * Keeps a timed pass per character and pays one configured reward per calendar day while it runs.
 * PassShopRule calls Begin when the pass is sold and uses Runs to refuse a second one. Take moves
 * Next forward with each reward, and the client is told the state on arrival, on purchase and
 * after collecting.
 */
using ardo_msg_area;

namespace Ardo.Realm.Commerce;

/// <summary>A pass that gives a reward on each of 30 days. Rewards that aren't collected on their day are lost.</summary>
public sealed class MonthlyPass(GameServer server) : IFeature
{
    public static readonly TimeSpan Lasts = TimeSpan.FromDays(30);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_fixedcharge_reward>((player, _) => Take(player));
        server.Arrived += avatar => Tell(avatar.Player);
    }

    /// <summary>
    /// A character that never had a pass has the default Ends, which lies in the past, so this is
    /// false.
    /// </summary>
    internal bool Runs(Character character) => character.Get<MonthlyPassState>().Ends > server.Now;

    internal void Begin(Character character)
    {
        // Next starts at the current time, so the first reward can be collected at once. The old
        // values are overwritten, so the caller must make sure that no pass is running.
        MonthlyPassState pass = character.Get<MonthlyPassState>();
        (pass.Begins, pass.Ends, pass.Next) = (server.Now, server.Now + Lasts, server.Now);
        if (server.PlayerOf(character) is { } player)
            Tell(player);
    }

    void Take(Player player)
    {
        Character character = player.Session!.Character!;
        MonthlyPassState pass = character.Get<MonthlyPassState>();
        ResultCode_e? problem =
            player.Avatar is null || !Runs(character) ? ResultCode_e.FIXEDCHARGE_REWARD_BUY_NOT
            : pass.Next > server.Now ? ResultCode_e.FIXEDCHARGE_REWARD_ALREADY
            : null;
        if (player.Refuse<sa_fixedcharge_reward>(problem))
            return;
        // Counts from the calendar day, not from the time of collection: a reward collected late
        // in the evening doesn't delay the next one by 24 hours.
        pass.Next = server.Calendar.Tomorrow;
        Rewards.Give(player.Avatar!, server.Data.Config.FixedCharge.FixedCharge_reward_meta_ID, server,
            ardo_msg_define.GetItemPlace_e.GetItemPlace_FixedCharge);
        player.Send(new sa_fixedcharge_reward { Infos = [Info(pass)] });
    }

    void Tell(Player player)
    {
        if (player.Session?.Character is { } character && Runs(character))
            player.Send(new sn_fixedcharge_info { Infos = [Info(character.Get<MonthlyPassState>())] });
    }

    // Recv_date is 0 after the last reward: the client then shows the pass as finished.
    FixedChargeInfo Info(MonthlyPassState pass) => new()
    {
        Storeproduct_meta_id = server.Data.Config.FixedCharge.FixedCharge_storeproduct_meta_ID, Start_date = pass.Begins.Ticks, End_date = pass.Ends.Ticks,
        Recv_date = pass.Next < pass.Ends ? pass.Next.Ticks : 0,
    };
}
