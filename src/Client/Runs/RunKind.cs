using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using loading_meta;
using zone_meta;

namespace Ardo.Runs;

/// <summary>
/// The settings of one kind of run: a type of dungeon, match, mini-game or war. Other code reads these settings instead of checking for the kind.
/// </summary>
public abstract record RunKind
{
    /// <summary>Creates the processor that presents the run on the client; null for kinds without one.</summary>
    public Func<Node, RunProcessor>? Play { get; init; }

    /// <summary>The loading screen that is shown on the way into the run.</summary>
    public eUI_TYPE Loading { get; init; } = eUI_TYPE.Loading;

    /// <summary>Decides which tips the loading screen shows.</summary>
    public ConditionType_e Tips { get; init; }

    /// <summary>The windows on the game screen that are open during the run, in the order in which they are opened.</summary>
    public eUI_TYPE[] Boards { get; init; } = [];

    /// <summary>Whether each player fights in a role and gets the buttons for the skills of that role.</summary>
    public bool HasRoles { get; init; }

    public bool DisablesAutoPlay { get; init; }

    /// <summary>The window that shows the result, from which the player leaves.</summary>
    public eUI_TYPE Result { get; init; }

    /// <summary>Selects the sounds of the countdown.</summary>
    public CountdownUI.eContents Count { get; init; } = CountdownUI.eContents.Etc;

    /// <summary>Seconds for which the start sign is shown.</summary>
    public float StartTime { get; init; } = 2;

    /// <summary>The question that is asked if the player leaves before the end.</summary>
    public LeavePrompt Leaving { get; init; }

    public virtual bool CanRevive => true;

    /// <summary>The kind of run in the player's current zone; null outside of runs.</summary>
    public static RunKind? Current => Of(DataManager.Instance.Access<Data.World>().ZoneMetaData);

    /// <summary>Returns the kind of run that takes place in a zone; null for zones without runs.</summary>
    public static RunKind? Of(zone_data? zone)
    {
        if (zone is null) return null;
        foreach (IRunKinds kinds in FeatureServices.All<IRunKinds>())
            if (kinds.Of(zone) is { } kind) return kind;
        return null;
    }

    /// <summary>Says what the player would lose by leaving.</summary>
    protected virtual string LeaveText => LocalizeText.Translation(Leaving.Text);

    /// <summary>Asks whether the player wants to leave before the end.</summary>
    public virtual void AskToLeave() => MsgBoxUI.Open(new(
        MsgBoxUI.eBTN_TYPE.DungeonExitButton, LocalizeText.Translation(Leaving.Title), LeaveText, Leave)
    {
        text1 = LocalizeText.Translation(Leaving.Button),
    });

    /// <summary>Leaves the run after the player has confirmed that he wants to.</summary>
    protected virtual void Leave() => RunExit.Ask();

    /// <summary>Leaves the run, because a dead player doesn't want to be revived.</summary>
    public virtual void GiveUp() => RunExit.Ask();

    /// <summary>Creates a processor of type <typeparamref name="T"/>. Used as value of <see cref="Play"/>.</summary>
    protected static RunProcessor By<T>(Node node)
        where T : RunProcessor, new() => node.Add<T>();
}
