/*
 * Runs two linked upgrades on a character's SpecializationState. Enhance uses up gold and the
 * drawn materials to raise Light and earns specialization points; Raise spends those points on the
 * levels of paths, and TakeBack returns them all for diamonds. InfoOf draws materials when the
 * saved ones don't fit the current level, and RefreshMaterials swaps them, free after a pause or
 * for a rising price. Raise and TakeBack end by recalculating stats, since SpecializationBonus
 * reads the path levels.
 */
using ardo_msg_specialization;
using money_meta;
using specializationallocate_meta;
using specializationenhance_meta;
using specializationmaterial_meta;

namespace Ardo.Realm.Progression;

/// <summary>
/// Specialization. Materials and gold raise a character's specialization level. Each level gives points, which the player spends on several paths of stat
/// bonuses.
/// </summary>
/// <remarks>The answer to a request is sent before the new amount of currency. The client adds the change in the answer to the amount that it knows, so the
/// correct amount has to come last.</remarks>
public sealed class Specializations(GameServer server) : IFeature
{
    /// <summary>A change of the materials is free this many seconds early, since a client with a fast clock already shows it as free.</summary>
    const long Grace = 5;

    Wire.GameConstants.specialization Rules => server.Data.Config.specialization;

    /// <summary>Seconds between two free changes of the materials.</summary>
    long Pause => Rules.enhance_material_reset_hour * 3600L;

    /// <summary>
    /// The server's time is taken as UTC, so it can be compared with the saved FreeFrom.
    /// </summary>
    long Now => new DateTimeOffset(server.Now, TimeSpan.Zero).ToUnixTimeSeconds();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_specialization_enhance_info>((player, _) =>
            player.Send(new sa_specialization_enhance_info { Info = InfoOf(player.Session!.Character!) }));
        handlers.On<cq_specialization_enhance>((player, _) => Enhance(player));
        handlers.On<cq_specialization_enhance_material_refresh>((player, _) => RefreshMaterials(player));
        handlers.On<cq_specialization_allocate_list>((player, _) => List(player));
        handlers.On<cq_specialization_allocate>(Raise);
        handlers.On<cq_specialization_allocate_reset>(TakeBack);
    }

    /// <summary>
    /// Turns the three material columns into prices and drops those without an item. The result may
    /// be empty, which Enhance refuses.
    /// </summary>
    static Price[] PriceOf(specializationmaterial_data things) =>
    [
        .. new[]
        {
            Price.Of(things.Material_item_meta_id_1, things.Material_item_count_1), Price.Of(things.Material_item_meta_id_2, things.Material_item_count_2),
            Price.Of(things.Material_item_meta_id_3, things.Material_item_count_3),
        }.Where(price => price.Item != 0),
    ];

    /// <summary>
    /// Finds the row by its level, not by its row ID; null if the table has no such level.
    /// </summary>
    specializationenhance_data? RowOf(int light) => server.Data.Rows<specializationenhance_data>().Values.FirstOrDefault(row => row.Enhance_level == light);

    /// <summary>
    /// Building the answer can change the saved state: materials are drawn here the first time,
    /// while Things is still 0.
    /// </summary>
    SpecializationEnhanceInfo InfoOf(Character character)
    {
        SpecializationState own = character.Get<SpecializationState>();
        // Which materials a level takes may have changed since they were drawn.
        if (RowOf(own.Light)?.Material_data_list?.Contains(own.Things) != true)
            Draw(own);
        return new()
        {
            Specialization_enhance_level = own.Light, Specialization_enhance_material_meta_id = own.Things,
            Specialization_enhance_material_reset_date = FreeFrom(own), Specialization_enhance_material_reset_count = own.Paid,
        };
    }

    /// <summary>
    /// Returns when the materials can next be changed free of charge, in seconds since 1970. A date that is too far in the future was saved while the
    /// computer's clock was ahead, and counts as 0.
    /// </summary>
    long FreeFrom(SpecializationState own) => own.FreeFrom > Now + Pause ? 0 : own.FreeFrom;

    /// <summary>Draws the materials for the next level. The same materials never come twice in a row if there are others.</summary>
    void Draw(SpecializationState own)
    {
        // If the list is 11, 12, 13 and 12 is current, the draw is between 11 and 13. If the
        // current row is the only one, or the list is empty, nothing is left to draw from and
        // Things stays as it is.
        int[] all = [.. RowOf(own.Light)?.Material_data_list ?? []], others = [.. all.Where(things => things != own.Things)];
        if (others.Length > 0)
            own.Things = others[server.Random.Next(others.Length)];
    }

    void Enhance(Player player)
    {
        Character character = player.Session!.Character!;
        SpecializationState own = character.Get<SpecializationState>();
        // The current level's row gives the cost and the points, the next one the required
        // character level. An upgrade needs both, so the last level in the table can't be raised.
        if (RowOf(own.Light) is not { Get_point: > 0 } row || RowOf(own.Light + 1) is not { } next || next.Milestone >= (int)Milestone.M999)
        {
            player.Refuse<sa_specialization_enhance>(ResultCode_e.SPECIALIZATION_ENHANCE_MAX_LEVEL);
            return;
        }
        // Things that match no row give no materials, and the request is refused below instead of
        // costing only gold.
        Price[] materials = server.Data.Find<specializationmaterial_data>(own.Things) is { } things ? PriceOf(things) : [];
        Price[] price = [new((money_type_e)row.Money_type, row.Money_value), .. materials];
        // Materials are checked on their own first, so that a lack of them gets its own result
        // code. The second check covers the materials and the money together.
        ResultCode_e? problem = character.Level < next.Need_user_level ? ResultCode_e.SPECIALIZATION_ENHANCE_LIMIT_LEVEL
            : materials.Length == 0 ? ResultCode_e.SPECIALIZATION_ENHANCE_ERROR
            : !Wallet.CanPay(character, materials) ? ResultCode_e.SPECIALIZATION_ENHANCE_MATERIAL
            : !Wallet.CanPay(character, price) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_specialization_enhance>(problem))
            return;
        // Light has to rise before the draw, because Draw picks from the list of the current
        // level.
        own.Light++;
        Draw(own);
        player.Send(new sa_specialization_enhance { Info = InfoOf(character) });
        // The result needs no check: the same price passed CanPay above, and nothing has been
        // spent since.
        server.Wallet.Pay(character, price);
        // The points come from the row of the level just left, not from the one reached.
        server.Wallet.Earn(character, money_type_e.specialization_point, row.Get_point);
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.SpecializationEnhance, row.Meta_id, 1);
    }

    void RefreshMaterials(Player player)
    {
        Character character = player.Session!.Character!;
        SpecializationState own = character.Get<SpecializationState>();
        // A saved time of 0 is long past, so the first change is free.
        bool free = Now + Grace >= FreeFrom(own);
        // With fewer than two sets of materials a change could bring nothing new, so it is refused
        // before any diamonds are taken.
        if (RowOf(own.Light) is not { Get_point: > 0, Material_data_list.Count: > 1 })
        {
            player.Refuse<sa_specialization_enhance_material_refresh>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        // A free change never reaches the wallet. Otherwise the price grows with each paid change
        // up to the limit: at 10 diamonds and a limit of 5, the third paid change costs 30, and
        // the fifth and all later ones 50.
        if (!free && !server.Wallet.Pay(character,
            Price.Diamond(Math.Min(own.Paid + 1, Rules.enhance_material_reset_count_max) * Rules.enhance_material_reset_diamond)))
        {
            player.Refuse<sa_specialization_enhance_material_refresh>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        (own.Paid, own.FreeFrom) = free ? (0, Now + Pause) : (own.Paid + 1, own.FreeFrom);
        // A paid change leaves the time of the next free one alone; a free change starts the pause
        // again and sets the count of paid ones to 0.
        Draw(own);
        player.Send(new sa_specialization_enhance_material_refresh { Info = InfoOf(character) });
    }

    /// <summary>
    /// Lists only paths with a saved level; the ones missing here are at level 1.
    /// </summary>
    void List(Player player) => player.Send(new sa_specialization_allocate_list
    {
        Info = [.. player.Session!.Character!.Get<SpecializationState>().Levels.Select(path => new allocate_info
        {
            Allocate_meta_id = path.Key, Allocate_level = path.Value,
            Allocate_ability = SpecializationBonus.StepOf(server.Data.Find<specializationallocate_data>(path.Key), path.Value)?.Ability_meta_id ?? 0,
        })],
    });

    void Raise(Player player, cq_specialization_allocate request)
    {
        Character character = player.Session!.Character!;
        Dictionary<int, int> levels = character.Get<SpecializationState>().Levels;
        specializationallocate_data? path = server.Data.Find<specializationallocate_data>(request.Allocate_meta_id);
        // The default of 1 matches Spent, which counts level 1 as having cost nothing.
        int level = levels.GetValueOrDefault(request.Allocate_meta_id, 1);
        // Levels only go up here, and several can be bought at once. An unknown path also ends
        // here, since it has no step.
        if (request.Request_level <= level || SpecializationBonus.StepOf(path, request.Request_level) is not { } step)
        {
            player.Refuse<sa_specialization_allocate>(path is null ? ResultCode_e.SPECIALIZATION_ALLOCATE_META
                : request.Request_level == 0 ? ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL_ZERO : ResultCode_e.SPECIALIZATION_ALLOCATE_LEVEL);
            return;
        }
        // Acc_point is the total cost from the start up to a step, so only the difference is due.
        // If level 2 totals 10 and level 5 totals 40, going from 2 to 5 costs 30.
        Price price = new(money_type_e.specialization_point, step.Acc_point - Spent(path, level));
        if (!Wallet.CanPay(character, price))
        {
            player.Refuse<sa_specialization_allocate>(ResultCode_e.SPECIALIZATION_ALLOCATE_POINT);
            return;
        }
        levels[request.Allocate_meta_id] = request.Request_level;
        // Payment follows this answer, so the price is subtracted by hand to show what will
        // remain.
        player.Send(new sa_specialization_allocate
        {
            Allocate_meta_id = request.Allocate_meta_id, Allocate_level = request.Request_level,
            Remaining_points = (int)(Wallet.AmountOf(character, price.Type) - price.Amount),
        });
        server.Wallet.Pay(character, price);
        Renew(player);
        // Progress counts the levels gained: from 2 to 5 reports 3.
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.SpecializationAllocate, request.Allocate_meta_id, request.Request_level - level);
    }

    /// <summary>Resets all paths at once. A single path can't be reset.</summary>
    void TakeBack(Player player, cq_specialization_allocate_reset request)
    {
        Character character = player.Session!.Character!;
        Dictionary<int, int> levels = character.Get<SpecializationState>().Levels;
        // Has to be summed before the levels are cleared. The sum is 0 when no path is above level
        // 1, and then there is nothing to reset.
        int points = levels.Sum(path => Spent(server.Data.Find<specializationallocate_data>(path.Key), path.Value));
        if (request.Allocate_meta_id != 0 || points == 0)
        {
            player.Refuse<sa_specialization_allocate_reset>(request.Allocate_meta_id != 0 ? ResultCode_e.SPECIALIZATION_ALLOCATE_RESET_META
                : ResultCode_e.SPECIALIZATION_ALLOCATE_RESET_LEVEL);
            return;
        }
        if (!server.Wallet.Pay(character, Price.Diamond(Rules.allocate_reset_diamond)))
        {
            player.Refuse<sa_specialization_allocate_reset>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        // An empty dictionary puts every path back to level 1. It must be cleared before Renew, so
        // that the bonuses drop out of the stats.
        levels.Clear();
        player.Send(new sa_specialization_allocate_reset { Return_points = points });
        server.Wallet.Earn(character, money_type_e.specialization_point, points);
        Renew(player);
    }

    /// <summary>
    /// Returns the points that a path's level has cost in total; 0 for level 1, an unknown path or
    /// a missing step.
    /// </summary>
    static int Spent(specializationallocate_data? path, int level) => level < 2 ? 0 : SpecializationBonus.StepOf(path, level)?.Acc_point ?? 0;

    void Renew(Player player)
    {
        // Without an avatar there are no current stats to update.
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
