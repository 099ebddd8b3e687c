/*
 * Raises the transcendence level of equipment by chance and moves levels between pieces. An
 * attempt costs gold and the experience in TranscendExperience, which TranscendCapsules.Spend
 * deducts. TranscendFailures counts failed attempts and selects the bonus row that a player may
 * add to the chance. Both handlers finish their checks before Pay takes anything, and update the
 * stats when a level has changed.
 */
using ardo_msg_inventory;
using item_meta;
using transcend_meta;
using transcendadd_meta;

namespace Ardo.Realm.Smelting;

/// <summary>
/// Handles the transcendence of equipment. Each failed attempt improves the chance of a later one. Transcendence levels can be transferred to another piece.
/// </summary>
public sealed class Transcendence(GameServer server) : IFeature
{
    const int Percent = 100;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_item_transcend>(Transcend);
        handlers.On<cq_transcend_fail_num>((player, _) =>
            player.Send(new sa_transcend_fail_num { Transcend_fail_num = player.Session!.Character!.Get<TranscendFailures>().Failures }));
        handlers.On<cq_item_transcend_relocate>(PassOn);
    }

    /// <summary>Whether an attempt succeeds. <paramref name="added"/> is the bonus for earlier failures in percent; 0 if the player doesn't use it.</summary>
    internal static bool Roll(transcend_data step, int added, Random random) => random.Next(Percent) < step.Probability + added;

    void Transcend(Player player, cq_item_transcend request)
    {
        Character character = player.Session!.Character!;
        if (character.Items.Find(request.Target_item_dbid) is not { } item || server.Data.Find<item_data>(item.MetaId)?.Item_type != ItemType_e.EquipNormal)
        {
            player.Refuse<sa_item_transcend>(ResultCode_e.TRANSCEND_CANNOT_FOUND_ITEM);
            return;
        }
        // Rows are keyed by the level to be reached: an item at level 2 needs row 3. If there is
        // no such row, the item is at its maximum.
        if (server.Data.Find<transcend_data>(item.Transcend + 1) is not { } step)
        {
            player.Refuse<sa_item_transcend>(ResultCode_e.TRANSCEND_ALREADY_MAX);
            return;
        }
        int cost = server.Data.Config.transcend.transcendequip_equip_exp_item_need_exp;
        if (character.Get<TranscendExperience>().Amount < cost)
        {
            player.Refuse<sa_item_transcend>(ResultCode_e.TRANSCEND_NOT_ENOUGH_XP);
            return;
        }
        // Pay comes after the experience check because it takes the gold; in the other order, a
        // player short of experience would lose gold for a refused attempt.
        if (!server.Wallet.Pay(character, Price.Gold(step.Need_gold)))
        {
            player.Refuse<sa_item_transcend>(ResultCode_e.TRANSCEND_NOT_ENOUGH_MONEY);
            return;
        }

        // Spend subtracts without checking the balance, so it relies on the comparison above.
        TranscendCapsules.Spend(player, cost);
        TranscendFailures transcendFailures = character.Get<TranscendFailures>();
        // The failure count is itself the row key, and a count without a row gives no bonus.
        int added = request.Use_add_probability ? server.Data.Find<transcendadd_data>(transcendFailures.Failures)?.Add_probability ?? 0 : 0;
        // With a probability of 30 and a bonus of 15, draws from 0 to 44 succeed, which is 45
        // percent.
        bool good = Roll(step, added, server.Random);
        item.Transcend += good ? 1 : 0;
        // Using the bonus clears the count even if the attempt fails, and that failure isn't
        // counted. Without the bonus, a success leaves the count as it is and a failure adds one,
        // up to the highest row key.
        if (request.Use_add_probability)
            transcendFailures.Failures = 0;
        else if (!good)
            transcendFailures.Failures = Math.Min(transcendFailures.Failures + 1, server.Data.Rows<transcendadd_data>().Keys.DefaultIfEmpty().Max());
        player.Send(new sa_item_transcend
        {
            Target_item_dbid = item.Id, Result_item = World.CharacterInfoBuilder.Info(item), Transcend_fail_num = transcendFailures.Failures,
        });
        if (player.Avatar is not { } avatar)
            return;
        // Reported for failed attempts as well; only the stats update depends on success.
        server.ReportDeed(avatar, QuestCategory_e.Transcend, item.MetaId, 1);
        if (good)
            Stats.Update(avatar, server.Data);
    }

    void PassOn(Player player, cq_item_transcend_relocate request)
    {
        Character character = player.Session!.Character!;
        Item? to = character.Items.Find(request.Target_item_dbid), from = character.Items.Find(request.Material_item_dbid);
        // Here the row is that of the source's current level, not the next one. Its
        // Succession_Level is what the target will receive, so the target must be below it: if it
        // is 3, a target at 2 rises to 3 and one at 3 is refused. The source drops to 0.
        if (to is null || from is null || from == to || from.IsLocked || !IsGear(from) || !IsGear(to)
            || server.Data.Find<transcend_data>(from.Transcend) is not { } step || to.Transcend >= step.Succession_Level)
        {
            player.Refuse<sa_item_transcend_relocate>(ResultCode_e.ITEM_TRANSCEND_RELOCATE);
            return;
        }
        if (!server.Wallet.Pay(character, new Price(step.SuccessionCost_Type, step.SuccessionCost_Value)))
        {
            player.Refuse<sa_item_transcend_relocate>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        (to.Transcend, from.Transcend) = (step.Succession_Level, 0);
        player.Send(new sa_item_transcend_relocate { ResultItems = [World.CharacterInfoBuilder.Info(to), World.CharacterInfoBuilder.Info(from)] });
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    bool IsGear(Item item) => server.Data.Find<item_data>(item.MetaId)?.Item_type == ItemType_e.EquipNormal;
}
