using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using loading_meta;
using zone_meta;

namespace Ardo.Runs;

/// <summary>What is particular to one kind of dungeon, match, game or war. Each has a row; whoever asks for it knows no kinds by name.</summary>
public abstract record RunKind
{
    /// <summary>Runs it, from its first window to its result; none for what nobody plays.</summary>
    public Func<Node, RunProcessor>? Play { get; init; }

    /// <summary>Covers the way in.</summary>
    public eUI_TYPE Loading { get; init; } = eUI_TYPE.Loading;

    /// <summary>What the loading screen tells of.</summary>
    public ConditionType_e Tips { get; init; }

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

    /// <summary>What is asked of whoever doesn't wait for the end.</summary>
    public LeavePrompt Leaving { get; init; }

    /// <summary>The fallen may rise again.</summary>
    public virtual bool CanRevive => true;

    /// <summary>What is played where the player is.</summary>
    public static RunKind? Current => Of(DataManager.Instance.Access<Data.World>().ZoneMetaData);

    /// <summary>What is played in a zone; none where one only lives.</summary>
    public static RunKind? Of(zone_data? zone)
    {
        if (zone is null) return null;
        foreach (IRunKinds kinds in FeatureServices.All<IRunKinds>())
            if (kinds.Of(zone) is { } kind) return kind;
        return null;
    }

    /// <summary>The way out for whoever doesn't wait for the end: asks before anything is lost.</summary>
    public virtual void AskToLeave() => MsgBoxUI.Open(new(
        MsgBoxUI.eBTN_TYPE.DungeonExitButton, LocalizeText.Translation(Leaving.Title), LocalizeText.Translation(Leaving.Text), Leave)
    {
        text1 = LocalizeText.Translation(Leaving.Button),
    });

    /// <summary>What happens when the player has confirmed that he leaves.</summary>
    protected virtual void Leave() => RunExit.Ask();

    /// <summary>The fallen player doesn't want to rise any more.</summary>
    public virtual void GiveUp() => RunExit.Ask();

    /// <summary>For the rows: what runs the kind.</summary>
    protected static RunProcessor By<T>(Node node)
        where T : RunProcessor, new() => node.Add<T>();
}
