/*
 * Connects vehicle requests, the vehicle ticket reward and inventory changes to the rules in
 * VehicleGrowth. Each growth request first works out a refusal code, then changes the items,
 * answers the client and ends in Grow, which renews the stats and reports the deed. Tidy runs on
 * arrival and after a vehicle or piece is collected, and brings the inventory into the form that
 * the handlers expect: one vehicle per type, with its loose pieces counted in PieceCount. The
 * active vehicle is kept in VehicleState, and Show copies its ID to the avatar's variables.
 */
using Ardo.Realm.Companions;
using Ardo.Wire;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using vehicle_meta;

namespace Ardo.Realm.Vehicles;

/// <summary>Handles requests to summon vehicles with vehicle pieces, to feed and upgrade vehicles, and to choose the active one.</summary>
public sealed class VehicleManagement(GameServer server) : IFeature
{
    /// <summary>Item ID of universal vehicle pieces. They are converted to a currency at once, so they are never kept as items.</summary>
    public const int SaddlePiece = 81910001;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_vehicle_change>(Choose);
        handlers.On<cq_vehicle_enhance>(Feed);
        handlers.On<cq_vehicle_summon>(Call);
        handlers.On<cq_vehicle_upgrade>(Raise);
        handlers.On<cq_vehicle_universal_piece_use>(Fit);
        // The cast comes before the multiplication, so a large reward is calculated in 64 bits and
        // can't overflow an int.
        server.RewardHandlers[RewardType_e.vehicle_ticket] = (character, value, count) =>
            server.Wallet.Earn(character, money_type_e.vehicle_ticket, (long)value * count);
        server.Arrived += Tidy;
        // For deeds other than Collect the item type stays null, so the deeds that Grow reports
        // from here don't start another Tidy.
        server.DeedReported += (avatar, deed, id, _) =>
        {
            ItemType_e? kind = deed == QuestCategory_e.Collect ? server.Data.Find<item_data>(id)?.Item_type : null;
            if (kind is ItemType_e.Vehicle or ItemType_e.Piece)
                Tidy(avatar);
            // The level of the vehicle counts for the bonus of all vehicles together.
            if (kind == ItemType_e.Vehicle)
                Stats.Update(avatar, server.Data);
        };
    }

    internal void AddSaddlePieces(Character character, int count) => server.Wallet.Earn(character, money_type_e.vehicle_piece, count);

    /// <summary>Converts a second vehicle of the same type into universal pieces. Returns their number.</summary>
    internal int TakeApart(Character character, item_data mount)
    {
        // The number equals the price of summoning the vehicle, or 0 if it has no row or no
        // upgrade steps. The item itself isn't removed here, so the caller has to do that.
        int pieces = server.Data.Find<vehicle_data>(mount.Extra_value) is { } row ? VehicleGrowth.PriceOf(row) : 0;
        AddSaddlePieces(character, pieces);
        return pieces;
    }

    static void Show(Avatar avatar, Item? mount)
    {
        // The 64-bit ID is split over two 32-bit variables. An ID of 4294967298, for example, is
        // sent as 1 and 2; no vehicle is sent as 0 and 0.
        long id = mount?.Id ?? 0;
        avatar.Zone.SetVariables(avatar, (SyncVar.PC_ACTIVE_VEHICLE_DB_ID1, (int)(id >> 32)), (SyncVar.PC_ACTIVE_VEHICLE_DB_ID2, (int)id));
    }

    /// <summary>Handles new vehicles and pieces in the inventory: a second vehicle of a type becomes pieces, and universal pieces become currency.</summary>
    void Tidy(Avatar avatar)
    {
        Character character = avatar.Character;
        int loose = (int)Inventory.CountOf(character, SaddlePiece);
        // The currency is credited only if the pieces could be taken.
        if (loose > 0 && server.Inventory.Take(character, SaddlePiece, loose))
            AddSaddlePieces(character, loose);
        foreach (IGrouping<int, Item> kind in character.Items.Where(item => VehicleGrowth.RowOf(item, server.Data) is not null)
            .GroupBy(item => item.MetaId).ToArray())
        {
            // The first vehicle in inventory order stays, whatever its level or grade; the later
            // ones are taken apart.
            Item mount = kind.First();
            foreach (Item twin in kind.Skip(1).ToArray())
            {
                server.Inventory.Take(character, twin, 1);
                TakeApart(character, server.Data.Find<item_data>(twin.MetaId)!);
                Stats.Update(avatar, server.Data);
            }
            // A link of 0 means that the vehicle has no pieces of its own. Otherwise its loose
            // pieces move from the inventory into PieceCount, from which Raise pays. With 5 pieces
            // counted and 3 loose ones, the vehicle ends up with 8.
            int link = VehicleGrowth.RowOf(mount, server.Data)!.Item_piece_meta_link, pieces = link == 0 ? 0 : (int)Inventory.CountOf(character, link);
            // Without loose pieces, only a vehicle with grade 0 still needs a change: GradeOf
            // turns that into 1.
            if (pieces == 0 && mount.Grade != 0)
                continue;
            if (pieces > 0)
                server.Inventory.Take(character, link, pieces);
            (mount.PieceCount, mount.Grade) = (mount.PieceCount + pieces, (ItemGrade_e)VehicleGrowth.GradeOf(mount));
            server.Inventory.Update(character, mount);
        }
        // The first vehicle becomes the active one at once.
        if (avatar.Variables.GetValueOrDefault(SyncVar.PC_ACTIVE_VEHICLE_DB_ID2) == 0 && VehicleGrowth.PresentOf(character, server.Data) is { } first)
        {
            Show(avatar, first);
            Stats.Update(avatar, server.Data);
        }
    }

    /// <summary>Makes a vehicle the active one. If the ID isn't that of a vehicle, the character has no active vehicle afterwards.</summary>
    void Choose(Player player, cq_vehicle_change request)
    {
        if (player.Avatar is not { } avatar)
        {
            player.Refuse<sa_vehicle_change>(ResultCode_e.VEHICLE);
            return;
        }
        Item? mount = avatar.Character.Items.Find(request.Vehicle_item_dbid);
        if (VehicleGrowth.RowOf(mount, server.Data) is null)
            mount = null;
        Riding.GetOff(avatar);
        avatar.Character.Get<VehicleState>().Mount = mount?.Id ?? 0;
        player.Send(new sa_vehicle_change { Vehicle_item_dbid = mount?.Id ?? 0 });
        Show(avatar, mount);
        // Has to follow the change of Mount, because VehicleBonus finds the active vehicle through
        // it.
        Stats.Update(avatar, server.Data);
    }

    void Feed(Player player, cq_vehicle_enhance request)
    {
        Character character = player.Session!.Character!;
        Item? mount = character.Items.Find(request.Targetitemdbid);
        vehicle_data? row = VehicleGrowth.RowOf(mount, server.Data);
        CompanionFood? companionFood = CompanionFood.Of(character, request.Materials, Extra_Type_e.Vehicle_AddExp, server.Data);
        // A fully grown vehicle can still eat food that has a Mood, since that also gives a buff.
        // Only food without one is refused at the level limit.
        ResultCode_e? problem =
            row is null || companionFood is null ? ResultCode_e.VEHICLE_ENHANCE
            : VehicleGrowth.IsFullGrown(mount!, row) && companionFood.Mood == 0 ? ResultCode_e.VEHICLE_LEVEL_LIMIT
            : null;
        if (player.Refuse<sa_vehicle_enhance>(problem))
            return;
        // Remembered before Learn, so that the difference gives the levels gained. From level 4 to
        // 6, Grow reports 2; without a new level it does nothing.
        int level = CompanionExperience.LevelOf(mount!);
        // At random, the food gives double experience.
        bool twice = server.Random.Next(10_000) < server.Data.Config.MountTreat;
        // MountTreat counts in ten-thousandths, so 500 would double 5% of the meals. Learn cuts
        // off experience beyond the cap of the present grade.
        VehicleGrowth.Learn(mount!, row!, companionFood!.Experience * (twice ? 2 : 1));
        // Sent before the food is removed, since the client looks the items up in its inventory.
        player.Send(new sa_vehicle_enhance { ResultItem = CharacterInfoBuilder.Info(mount!), Materials = companionFood.Wishes, IsdoubleRate = twice });
        companionFood.Eat(character, server.Inventory);
        if (player.Avatar is not { } avatar)
            return;
        if (companionFood.Mood != 0)
            server.Get<PetBuffs>().Apply(avatar, companionFood.Mood);
        Grow(avatar, mount!, QuestCategory_e.VehicleEnchant, CompanionExperience.LevelOf(mount!) - level);
    }

    /// <summary>Gives the character a new vehicle in exchange for a number of its pieces.</summary>
    void Call(Player player, cq_vehicle_summon request)
    {
        Character character = player.Session!.Character!;
        Item? pieces = character.Items.Find(request.Vehicle_piece_item_db_id);
        vehicle_data? row = VehicleGrowth.RowOfPieces(pieces, server.Data);
        int price = row is null ? 0 : VehicleGrowth.PriceOf(row);
        // The order matters: the later tests read the row, which the first one has shown to exist.
        // A price below 1 means that the vehicle can't be summoned.
        ResultCode_e? problem =
            player.Avatar is null || row is null || price < 1 ? ResultCode_e.VEHICLE_SUMMON
            : character.Items.Exists(item => item.MetaId == row.Item_meta_link) ? ResultCode_e.VEHICLE_ALREADY_HAVE
            : Inventory.CountOf(character, pieces!.MetaId) < price ? ResultCode_e.VEHICLE_WRONG_SUMMON_PIECE_COUNT
            : null;
        if (player.Refuse<sa_vehicle_summon>(problem))
            return;
        server.Inventory.Take(character, pieces!.MetaId, price);
        Item mount = new() { Id = server.Accounts.NextId(), MetaId = row!.Item_meta_link, Grade = ItemGrade_e.Normal };
        server.Inventory.Give(character, mount);
        player.Send(new sa_vehicle_summon { Vehicle_item_info = CharacterInfoBuilder.Info(mount) });
        Grow(player.Avatar!, mount, QuestCategory_e.GetVehicle, 1);
    }

    /// <summary>Raises the grade of a vehicle that has reached its highest level, so that it can reach further levels.</summary>
    void Raise(Player player, cq_vehicle_upgrade request)
    {
        Item? mount = player.Session!.Character!.Items.Find(request.Vehicle_item_db_id);
        vehicle_data? row = VehicleGrowth.RowOf(mount, server.Data);
        // Grades count from 1 but the list from 0, so a vehicle of grade 1 gets the second step.
        // At the highest grade there is none, and the request is refused.
        vehicle_upgrade? next = row is null ? null : VehicleGrowth.NextOf(mount!, row);
        // Pieces are counted in PieceCount, not in the inventory. With 50 pieces and a step that
        // needs 30, 20 remain.
        ResultCode_e? problem =
            player.Avatar is null || next is null ? ResultCode_e.VEHICLE_UPGRADE
            : !VehicleGrowth.IsFullGrown(mount!, row!) ? ResultCode_e.VEHICLE_UPGRADE_MAX_LEVEL
            : mount!.PieceCount < next.NeedCount ? ResultCode_e.VEHICLE_WRONG_UPGRADE_PIECE_COUNT
            : null;
        if (player.Refuse<sa_vehicle_upgrade>(problem))
            return;
        (mount!.PieceCount, mount.Grade) = (mount.PieceCount - next!.NeedCount, next.Grade);
        player.Send(new sa_vehicle_upgrade { Vehicle_item_info = CharacterInfoBuilder.Info(mount) });
        Grow(player.Avatar!, mount, QuestCategory_e.VehicleGradeUp, 1);
    }

    /// <summary>Converts universal pieces into pieces of one vehicle.</summary>
    void Fit(Player player, cq_vehicle_universal_piece_use request)
    {
        Character character = player.Session!.Character!;
        vehicle_data? row = server.Data.Find<vehicle_data>(request.Vehicle_meta_id);
        Item? mount = character.Items.Find(item => item.MetaId == row?.Item_meta_link);
        // An owned vehicle holds its pieces in PieceCount; before it is summoned, they lie in the
        // inventory.
        int link = row?.Item_piece_meta_link ?? 0, held = mount?.PieceCount ?? (int)Inventory.CountOf(character, link);
        // Pay comes last because it already takes the currency, so nothing may be refused after
        // it. With steps of 10, 20 and 30 pieces, a vehicle of grade 1 that holds 15 has room for
        // 20 + 30 - 15 = 35.
        ResultCode_e? problem =
            link == 0 ? ResultCode_e.VEHICLE_UNIVERSAL_PIECE
            : request.Use_piece_count < 1 || request.Use_piece_count > VehicleGrowth.RoomFor(mount, held, row!)
            || !server.Wallet.Pay(character, new Price(money_type_e.vehicle_piece, request.Use_piece_count))
                ? ResultCode_e.VEHICLE_WRONG_UNIVERSAL_USE_PIECE_COUNT
            : null;
        if (player.Refuse<sa_vehicle_universal_piece_use>(problem))
            return;
        if (mount is not null)
            mount.PieceCount += request.Use_piece_count;
        else
            server.Inventory.Give(character, link, request.Use_piece_count);
        // Without the vehicle, the answer describes the stack of pieces instead, so it can only be
        // built after Give.
        player.Send(new sa_vehicle_universal_piece_use { Vehicle_item_info = CharacterInfoBuilder.Info(mount
            ?? character.Items.Find(item => item.MetaId == link)!) });
    }

    void Grow(Avatar avatar, Item mount, QuestCategory_e deed, int steps)
    {
        // Feeding often ends without a new level; then neither the stats nor the quests change.
        if (steps < 1)
            return;
        Stats.Update(avatar, server.Data);
        server.ReportDeed(avatar, deed, mount.MetaId, steps);
    }
}
