using Ardo.Realm.Accounts;
using Ardo.Realm.MiniGames;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_dungeon;
using item_meta;
using result_code;
using zone_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The list of mini games with the times at which they are open, and the way there and back.</summary>
sealed class MiniGameListScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>The level from which a character may play. The players are so young that no other content is open to them.</summary>
    const int Level = 12;

    /// <summary>How many metres beside the old place somebody may return, because others stand there.</summary>
    const int Aside = 6;

    List<active_info> m_openings = [];

    /// <summary>Where the player was before the game, and whether the player is in one.</summary>
    (int Zone, Position Place)? m_home;
    bool m_plays;
    string m_wrongPlace = "";

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_dungeon_select_info { Type = AreaType_e.MiniGame }),
        // They have come to play.
        Player.Part<SearchScreen>().Deeds.First() with { Weight = m_plays ? 0 : 50 },
    ];

    public override IEnumerable<DateTime> Appointments => m_openings.Select(opening => new DateTime(opening.Open_time, DateTimeKind.Utc))
        .Where(time => time > Play.Game.Now).Take(1);

    /// <summary>
    /// Gives the character a mount and perhaps a pet, without which some of the games can't be played. The game for those with pets is always open, and would
    /// keep all players from the others.
    /// </summary>
    public override void Prepare(Character character)
    {
        character.Level = Level;
        Play.Game.Inventory.Give(character, Any(ItemType_e.Vehicle), 1);
        if (!Log.OneIn(3))
            return;
        character.PetId = Play.Game.Accounts.NextId();
        Play.Game.Inventory.Give(character,
            new Item { Id = character.PetId, MetaId = Any(ItemType_e.PetDog, ItemType_e.PetCat), ReinforceLevel = 1, SubName = "Fido" });

        int Any(params ItemType_e[] types) => Log.Pick(Play.Game.Data.Rows<item_data>().Values
            .Where(row => types.Contains(row.Item_type) && row.Milestone < Milestone.M999).Select(row => row.Meta_id).Order());
    }

    public override void Begin() => Player.Send(new cq_dungeon_select_info { Type = AreaType_e.MiniGame });

    public override void Enter(CharacterInfo2 self)
    {
        Avatar avatar = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)!.Avatar!);
        bool plays = avatar.Zone.Run is not null;
        if (m_plays && !plays && m_home is { } home && (home.Zone != avatar.Zone.Row.Meta_id || home.Place.DistanceTo(avatar.Position) > Aside))
            m_wrongPlace = $"{avatar.Zone.Row.Meta_id} {avatar.Position}, not {home}";
        m_plays = plays;
    }

    public override void Leave()
    {
        if (!m_plays)
            m_home = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar is { IsDead: false } avatar
                ? (avatar.Zone.Row.Meta_id, avatar.Position) : ((int, Position)?)null);
    }

    public override void Reconnect() => m_home = null;

    public override void Take(Record message)
    {
        if (message is sa_dungeon_select_info answer)
            m_openings = [.. answer.Minigame_info.OrderBy(opening => opening.Open_time)];
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        yield return new("way back", m_wrongPlace, "", Seconds: 0);
        DateTime now = Play.Game.Now;
        foreach (active_info opening in m_openings.Where(opening => opening.Open_time <= now.Ticks && now.Ticks < opening.Close_time))
        {
            zone_data zone = Play.Game.Data.Find<zone_data>(opening.Event_zone_meta_id)!;
            yield return new($"opening of {zone.Meta_id}", Play.Game.Get<MiniGameSchedule>().Problem(character, zone) == ResultCode_e.MATCHING_REGISTER, false);
        }
    }
}
