/*
 * Chooses weighted moves and casts for a random player in the delivery game, and checks the cakes
 * that the client would show. Take keeps the count of each kind of cake from the realm's messages,
 * Actions uses these counts to weigh the ways to trays and doors, and Compare holds them against
 * the running game. Open clears the counts and the points, so nothing carries over from an earlier
 * game.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_minigame;
using item_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The delivery game: the player carries cakes to doors, helps others up whom a goose has stunned, and lets the pet help.</summary>
sealed class DeliveryScreen(RandomPlayer player) : MiniGameControls<DeliveryKing>(player)
{
    /// <summary>In metres.</summary>
    const double Reach = 1.4;

    /// <summary>Row IDs of the pets' skills.</summary>
    const int Dog = 11900001, Cat = 11900002;

    /// <summary>
    /// Keyed by the kind of cake; a missing kind counts as zero.
    /// </summary>
    readonly Dictionary<int, int> m_cakes = [];
    int m_points;

    /// <summary>
    /// Doors weigh twice the cakes in hand: three cakes give 6 against 4 for the trays, none gives
    /// 0. Without a stunned player the third deed is the default one, whose weight is 0. Trays are
    /// sorted by ID, so the choice doesn't hang on the order in which the game lists them.
    /// </summary>
    protected override IEnumerable<Deed> Actions =>
    [
        new(4, () => Use(Look((game, own) => Log.Pick(game.Kinds.SelectMany(game.PlacesOf).OrderBy(tray => tray.Id))))),
        // Some take a cake to a wrong door.
        new(m_cakes.Values.Sum() * 2, () => Use(Look((game, own) => Log.Pick(game.Kinds.Where(cake => m_cakes.GetValueOrDefault(cake) > 0 || Log.OneIn(9))
            .SelectMany(cake => game.PlacesOf(DeliveryKing.DoorOf(cake))))))),
        Look(Stunned) is { } friend ? new(20, () => GoTo(friend.Position, Reach, () => new cq_minigame_delivery_cure
        {
            Player_instant_id = Player.Unit, Target_instant_id = friend.Id,
        })) : default,
        new(1, () => Shoot(Look(SkillOfPet), default)),
    ];

    protected override void Open()
    {
        m_cakes.Clear();
        m_points = 0;
    }

    public override void Take(Record message)
    {
        base.Take(message);
        switch (message)
        {
            // The board assumes that all cakes are gone when the player has got points. The realm then sends those that are left.
            case sn_minigame_rank_infos ranks when ranks.Rank_infos.Find(rank => rank.Unit_id == Player.Unit) is { } own && own.Point != m_points:
                // Remembered so that a later ranking with the same points doesn't clear the cakes
                // again.
                m_points = own.Point;
                m_cakes.Clear();
                break;
            // Has to stand before the general case, which would store a count for kind 0 instead
            // of emptying the hand.
            case sn_minigame_delivery_count { Gimmick_meta_id: 0 }:
                m_cakes.Clear();
                break;
            case sn_minigame_delivery_count notice:
                m_cakes[notice.Gimmick_meta_id] = notice.Count;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
        !IsOn || avatar.Zone.Run is not DeliveryKing game || game.Of(avatar) is not { } own ? [] :
        [
            new("cakes in the hand", Fact.Set(game.Kinds.Select(cake => (cake, m_cakes.GetValueOrDefault(cake)))),
                Fact.Set(game.Kinds.Select(cake => (cake, game.Carries(own, cake))))),
        ];

    static Avatar? Stunned(DeliveryKing game, MiniGamePlayer own) =>
        game.Entrants.FirstOrDefault(other => other != own && other.Avatar is { IsStunned: true })?.Avatar;

    int SkillOfPet(DeliveryKing game, MiniGamePlayer own) =>
        Play.Game.Data.Find<item_data>(own.Character.Items.Find(own.Character.PetId)?.MetaId ?? 0)?.Item_type switch
        {
            ItemType_e.PetDog => Dog,
            ItemType_e.PetCat => Cat,
            _ => 0,
        };

    /// <summary>
    /// Without a target there is no request, which marks the deed as impossible for now.
    /// </summary>
    cn_zone_move_unit? Use(Creature? thing) =>
        thing is null ? null : GoTo(thing.Position, Reach, () => new cn_casting_gimmick_start { Gimmick_instant_id = thing.Id });
}
