using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using guildwar_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>What is particular to one kind of dungeon, match or game. Each has a row; whoever asks for it knows no kinds by name.</summary>
public abstract record RunKind
{
    /// <summary>Runs it, from its first window to its result; none for what nobody plays.</summary>
    public Func<Node, RunProcessor>? Play { get; init; }

    /// <summary>Covers the way in.</summary>
    public eUI_TYPE Loading { get; init; } = eUI_TYPE.Loading;

    /// <summary>Lie over the game while it runs, opened in this order.</summary>
    public eUI_TYPE[] Boards { get; init; } = [];

    /// <summary>One fights in a role here, and has its skills at hand.</summary>
    public bool HasRoles { get; init; }

    /// <summary>Nobody is led through it.</summary>
    public bool IsByHand { get; init; }

    /// <summary>How it went, and the way out.</summary>
    public eUI_TYPE Result { get; init; }

    /// <summary>What is heard while it counts down.</summary>
    public CountdownUI.eContents Count { get; init; } = CountdownUI.eContents.Etc;

    /// <summary>Seconds for which the sign of the start stands.</summary>
    public float StartTime { get; init; } = 2;

    /// <summary>What is played in a zone; none where one only lives.</summary>
    public static RunKind? Of(zone_data? zone) => zone?.Type switch
    {
        AreaType_e.Dungeon => DungeonKind.Of(Row<dungeon_data>(zone)?.Type ?? default),
        AreaType_e.MiniGame => GameKind.Of(Row<minigame_data>(zone)?.Type ?? default),
        AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum => MatchKind.Of(Row<guildwar_data>(zone)?.Guild_war_type ?? default),
        _ => null,
    };

    /// <summary>For the rows: what runs the kind.</summary>
    protected static RunProcessor By<T>(Node node)
        where T : RunProcessor, new() => node.Add<T>();

    static T? Row<T>(zone_data zone)
        where T : Schema.Record => MetaTable.Instance.Get<T>(zone.Zone_ex_meta_id);
}
