/*
 * Shows one dungeon of the garden: its steps, the chosen step's requirements, rewards and rooms,
 * and for a hardcore dungeon a countdown to its opening or closing. SetDungeon stores the dungeon
 * and Refresh fills the page, which leads through ShowStep to a request for rooms. Answers come
 * back as messages that OnShow subscribes to: room lists fill the grid, schedules go to
 * OnRefreshActiveInfo. That method stores the hours that IsOpenNow reads and starts the countdown,
 * which requests a new schedule when it runs out.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>A dungeon of the time-space garden with its steps, and the rooms of the selected step. Hardcore dungeons are open only at certain times.</summary>
public sealed class TimeSpaceGardenUI_Step : Page
{
    /// <summary>
    /// Seconds to wait after the opening time before the schedule is requested again; a countdown
    /// to the closing time does not wait.
    /// </summary>
    const float SEASON_REFRESH_TIME = 4;
    /// <summary>
    /// Ids of texts for LocalizeText: title and body of the message for a closed dungeon, then the
    /// labels of the countdown, the search button and the level lock.
    /// </summary>
    const int CLOSED = 900998998, CLOSED_TEXT = 900999022, NO_HOURS = 900999066, OPENS_IN = 86182, CLOSES_IN = 86189, NO_NAME = 86211, LEVEL = 52086;

    public TextureWidget m_textureIcon = null!;
    public Label m_lbTitle = null!, m_lbDesc = null!, m_lbEnergry = null!, m_lblDisableLightmode = null!, m_lbRecommendCP = null!, m_lbLockText = null!;
    /// <summary>Labels over the dungeon's picture: the required level if the player's level is too low, otherwise the recommended combat power.</summary>
    public Node m_objLock = null!, m_objRecommendCP = null!;

    public RowPool<TimeSpaceDungeon> m_gridSteps = null!;
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;
    public RowPool<roomlist_info> m_resueGridRooms = null!;
    public InputField m_inputSearch = null!;
    public Button m_btnCreate = null!, m_btnEnter = null!, m_btnSearch = null!;
    public Toggle m_btnNormal = null!, m_btnLightmode = null!;

    dungeon_data? m_dungeonMeta;
    active_info? m_hours;
    /// <summary>
    /// The running countdown. At most one may run, since each writes to the same label, so it is
    /// stopped before another starts.
    /// </summary>
    Routine? m_coWait;

    public dungeon_data? Dungeon => m_dungeonMeta;

    TimeSpaceDungeon? Chosen => m_gridSteps.ChosenData;

    /// <summary>The search text: the name of a room's master.</summary>
    string Name => m_inputSearch.Value.Trim();

    bool IsHardcore => m_dungeonMeta is { } dungeon && ArdoEx.isHardcore(dungeon.Type);

    /// <summary>
    /// A normal dungeon is always open. A hardcore one counts as closed until a schedule has
    /// arrived, and is then checked against the server's clock rather than the device's.
    /// </summary>
    bool IsOpenNow => !IsHardcore || (m_hours is { } hours && ArdoEx.CheckActive(hours, TimeManager.ServerTicks));

    /// <summary>
    /// May be called before the page is shown: the dungeon is only stored then, and OnShow fills
    /// the page.
    /// </summary>
    public void SetDungeon(dungeon_data dungeon)
    {
        m_dungeonMeta = dungeon;
        if (IsShown) Refresh();
    }

    protected override void OnShow()
    {
        On<Message.TimeSpaceRoomList>(message =>
        {
            // The dungeon may have closed between request and answer, in which case the rooms are
            // dropped.
            m_resueGridRooms.Fill(IsOpenNow ? message.listRooms : []);
            ShowEntry();
        });
        On<Message.TimeSpaceActiveInfo>(message => OnRefreshActiveInfo(message.activeInfo));
        On(m_gridSteps.Chosen, _ => ShowStep());
        On(m_gridSteps.Pressed, pressed =>
        {
            // Pressing the chosen step again reloads its rooms; pressing another one chooses it.
            if (pressed == Chosen) AskForRooms();
            else m_gridSteps.Choose(step => step == pressed);
        });
        On(m_inputSearch.Changed, () =>
        {
            ShowSearch();
            // Shows all rooms again when the search text is cleared.
            if (Name.Length == 0) AskForRooms();
        });
        ShowSearch();
        Refresh();
    }

    protected override void OnHide() => m_coWait?.Stop();

    void Refresh()
    {
        if (m_dungeonMeta is not { } dungeon) return;
        // A countdown of the previous dungeon would otherwise go on writing to the label.
        m_coWait?.Stop();
        (m_lbTitle.Text, m_lbDesc.Text) = (dungeon.Title ?? "", dungeon.Desc ?? "");
        m_textureIcon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + dungeon.Dungeon_image);
        TimeSpaceDungeon? first = TimeSpaceDungeon.Of(dungeon);
        // Without a twin of the other difficulty there is nothing to switch to, so both toggles
        // are hidden.
        m_btnNormal.Active = m_btnLightmode.Active = first?.OtherDifficulty is not null;
        ShowMode();
        m_gridSteps.Fill(TimeSpaceDungeon.StepsOf(dungeon));
        // When no step belongs to the dungeon, the index compared with is null and matches
        // nothing.
        m_gridSteps.Choose(step => step.Index == first?.Index);
        m_lblDisableLightmode.Text = "";
        // The answer arrives later in OnRefreshActiveInfo, which calls ShowStep again once the
        // hours are known.
        if (IsHardcore) NetworkManager.Instance?.cq_dungeon_time_info(dungeon.Meta_id);
        ShowStep();
    }

    void ShowStep()
    {
        if (Chosen is not { } step) return;
        m_lbEnergry.Text = UiFormat.Number(step.Step.NeedEnergyPoint);
        ShowEntry();
        // With a limit of 60, level 59 is too low and level 60 is enough. Without a player the
        // comparison is false, so the step appears unlocked.
        bool young = DataManager.Instance.Player?.Level < step.Step.LimitLevel;
        (m_objLock.Active, m_objRecommendCP.Active) = (young, !young);
        m_lbLockText.Text = LocalizeText.Translation(LEVEL, step.Step.LimitLevel);
        m_lbRecommendCP.Text = DungeonManager.GetRecommendedCP(DungeonManager.Power, step.Step.Recommended_cp);
        m_gridReward.Fill(young ? [] : step.Rewards);
        // Rooms of the step chosen before must not stay visible while the answer is on its way.
        m_resueGridRooms.Fill([]);
        AskForRooms();
    }

    /// <summary>Updates the buttons that need energy, which the player may have gained since he chose the step.</summary>
    void ShowEntry() => m_btnCreate.DisabledReason = m_btnEnter.DisabledReason = Chosen?.EntryProblem ?? "";

    /// <summary>
    /// Sends nothing while the dungeon is closed or no step is chosen. The answer comes as a
    /// TimeSpaceRoomList message.
    /// </summary>
    internal void AskForRooms()
    {
        if (IsOpenNow && Chosen is { } step) NetworkManager.Instance?.cq_room_list(step.Step.Zone_meta_id, step.Index);
    }

    void ShowSearch() => m_btnSearch.DisabledReason = Name.Length > 0 ? "" : LocalizeText.Translation(NO_NAME);

    /// <summary>Shows the time until the dungeon opens or closes, and requests the schedule again when that time is over.</summary>
    void OnRefreshActiveInfo(active_info hours)
    {
        // Ignores the opening times of other dungeons, which the cards in the list of dungeons request.
        if (hours.Event_zone_meta_id != 0 && hours.Event_zone_meta_id != m_dungeonMeta?.Meta_id) return;
        m_coWait?.Stop();
        m_hours = hours;
        if (!IsHardcore) return;
        // The new hours may have changed IsOpenNow, so the step is shown again and its rooms are
        // requested if it is open.
        ShowStep();
        // Stands when the schedule holds no times; otherwise the countdown started below replaces
        // it while time is left.
        m_lblDisableLightmode.Text = LocalizeText.Translation(NO_HOURS);
        if (IsOpenNow) m_coWait = StartRoutine(coWaitSeasonTime(CLOSES_IN, hours.Close_time));
        else if (hours is { Open_time: > 0 } or { Close_time: > 0 }) m_coWait = StartRoutine(coWaitSeasonTime(OPENS_IN, hours.Open_time));
    }

    /// <summary>
    /// Counts down to a server time in ticks. The rest is computed anew each second from the
    /// server's clock, so inexact waits do not add up. A time already past skips the loop.
    /// </summary>
    IEnumerator coWaitSeasonTime(int words, long until)
    {
        for (TimeSpan left; (left = TimeSpan.FromTicks(until - TimeManager.ServerTicks)) > TimeSpan.Zero;)
        {
            m_lblDisableLightmode.Text = LocalizeText.Translation(words, UiFormat.Countdown(left));
            yield return Wait.RealSeconds(1);
        }
        // After an opening time has passed, the label falls back to the text without hours for 4
        // seconds before the request. If the answer still says closed with the same past time,
        // this repeats.
        if (words == OPENS_IN)
        {
            m_lblDisableLightmode.Text = LocalizeText.Translation(NO_HOURS);
            yield return Wait.RealSeconds(SEASON_REFRESH_TIME);
        }
        if (m_dungeonMeta is { } dungeon) NetworkManager.Instance?.cq_dungeon_time_info(dungeon.Meta_id);
    }

    [Bound]
    void OnClickSearch()
    {
        if (Chosen is { } step && Name.Length > 0) NetworkManager.Instance?.cq_find_room(step.Step.Zone_meta_id, step.Index, Name);
    }

    [Bound]
    void OnClickCreate()
    {
        if (CheckHours() && Chosen is { } step) NetworkManager.Instance?.cq_make_room(step.Step.Zone_meta_id, step.Index);
    }

    [Bound]
    void OnClickEnter()
    {
        if (CheckHours() && Chosen is { } step) NetworkManager.Instance?.cq_quickjoin_room(step.Step.Zone_meta_id, step.Index);
    }

    [Bound]
    void OnClick_Switch()
    {
        // Tests the toggle of the mode that is not shown now: in a hardcore dungeon the normal
        // one, and the reverse. Only if that one is on and a twin exists does the page change
        // dungeon.
        if ((IsHardcore ? m_btnNormal : m_btnLightmode).Value && m_dungeonMeta is { } dungeon
            && TimeSpaceDungeon.Of(dungeon)?.OtherDifficulty is { } twin) SetDungeon(twin);
        // Sets the toggles back to the real mode when no switch took place.
        ShowMode();
    }

    void ShowMode()
    {
        // Set without notifying, so that showing the mode does not count as a click and start
        // another switch.
        m_btnNormal.Set(!IsHardcore, notify: false);
        m_btnLightmode.Set(IsHardcore, notify: false);
    }

    /// <summary>
    /// Tells the player why nothing happens when the dungeon is closed; create and quick join send
    /// their requests only if this returns true.
    /// </summary>
    bool CheckHours()
    {
        if (!IsOpenNow) MsgBoxUI.Show(LocalizeText.Translation(CLOSED), LocalizeText.Translation(CLOSED_TEXT));
        return IsOpenNow;
    }
}
