/*
 * Supplies the buttons with which a map author edits and inspects the current zone. All builds the
 * list, and its callbacks work on MapTool, the waypoint viewer or the bookmarks. Waypoints, guides
 * and environments are toggles: a second press removes what the first one showed, with s_shown
 * remembering the guide and environment objects. Bookmarks are kept in a component on the tool's
 * node. Going to one sends a warp and starts coLook, which waits for the arrival before it turns
 * the camera.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Cheat buttons for map authors who edit a zone while they walk through it.</summary>
static class MapCheats
{
    /// <summary>How near the player has to be to a bookmark, in metres, and how many seconds he may take to get there.</summary>
    const float NEAR = 3, PATIENCE = 30;

    static readonly Color s_tool = new(0.7f, 1, 0.7f), s_view = new(0.6f, 0.8f, 1);

    /// <summary>
    /// Holds guides and environments together, so code that toggles one kind must filter by type.
    /// Entries may outlive their nodes, which is why Live is checked.
    /// </summary>
    static readonly List<MapToolBaseParam> s_shown = [];

    static MapTool Tool => MapTool.Instance;

    /// <summary>
    /// The component is created on first access and belongs to the tool's node.
    /// </summary>
    static MapBookmarkObject Bookmarks => Tool.Node.GetOrAddComponent<MapBookmarkObject>();

    static int Zone => DataManager.Instance.Access<Data.World>().ZoneMetaID;

    /// <summary>
    /// Bookmark buttons are made from the list as it is now, so a new bookmark gets its button with
    /// the next call. Null entries are left out.
    /// </summary>
    public static List<Cheat> All() =>
    [
        new(static () => Tool.Objects.Count > 0 ? "Hide objects" : "Show objects", static _ => ShowObjects()) { Tint = s_tool, Closes = true },
        new(static () => Tool.Selected is null ? "Take nearest" : "Put down", static _ => Tool.TakeOrPut()) { Tint = s_tool, Closes = true },
        new("Place units", static values => Place(values), "Unit Id", "Count", "Radius") { Tint = s_tool, Closes = true },
        new("Change nearest", static values => Tool.Change((int?)Number(values[0]), (float?)Number(values[1]), (int?)Number(values[2])), "Count", "Radius",
            "Respawn") { Tint = s_tool, Closes = true },
        new("Copy nearest", static _ => Tool.Copy()) { Tint = s_tool, Closes = true },
        new("Remove nearest", static _ => Tool.Remove()) { Tint = s_tool, Closes = true },
        new(static () => $"Save ({Tool.Changes})", static _ => Save()) { Tint = s_tool },
        new("Waypoints", static _ => ShowWay()) { Tint = s_view, Closes = true },
        new("Guides", static _ => ShowAttributes<MapToolGuideParam>()) { Tint = s_view, Closes = true },
        new("Environments", static _ => ShowAttributes<MapToolEnviZoneParam>()) { Tint = s_view, Closes = true },
        new("Bookmark", static values => AddBookmark(values[0]), "Description"),
        .. Bookmarks.bookmark.OfType<MapBookmarkObject.BookMarkInfo>()
            .Select(mark => new Cheat($"> {mark.desc}", _ => GoTo(mark)) { Closes = true, Picture = mark.shot }),
    ];

    /// <summary>
    /// Null stands for an empty or unreadable field, and the callers choose what follows. Their
    /// casts to int cut off decimals: "2.9" becomes 2.
    /// </summary>
    static double? Number(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out double value) ? value : null;

    static void ShowObjects()
    {
        if (Tool.Objects.Count > 0) Tool.Hide();
        else Tool.Show();
    }

    static void Place(string[] values)
    {
        if (Number(values[0]) is not { } unit) return;
        // An empty object list means "hidden" here, as in ShowObjects, so the objects are shown
        // before new ones join them.
        if (Tool.Objects.Count == 0) Tool.Show();
        // An empty count or radius falls back to 1; only the unit id is required.
        Tool.Place((int)unit, (int)(Number(values[1]) ?? 1), (float)(Number(values[2]) ?? 1));
    }

    static void Save()
    {
        // The saving happens while the message is put together, so removing this log call would
        // also remove the save.
        if (MapTool.Source is { } folder) Log.Info($"{Tool.Save(folder)} objects saved below {folder}; the next build of the content has them");
        else Log.Warning("There is no text of the maps beside the built content");
    }

    static void ShowWay()
    {
        PlayWayPointViewer viewer = PlayWayPointViewer.Instance;
        if (viewer.Points.Count > 0) viewer.RemoveAllWaypoint();
        else viewer.SetWayPoint(MapAttributeHandler.Instance?.p_MapAttributeInfo?.WayIter ?? []);
        // The path from the player to the zone's start.
        Vector3[]? path = viewer.Points.Count > 0 && UnitManager.Instance?.PC?.p_Transform is { } player
            && DataManager.Instance.Access<Data.World>().ZoneMetaData?.StartPosition is { } start
            ? NavMeshManager.findPath(player.Position, LogicFunc.toVector3(start)) : null;
        // Runs on hiding too: without points the path is null, and the empty array clears the line
        // drawn before.
        viewer.SetPath(path ?? []);
    }

    /// <summary>Shows the map's objects of a type, or removes them if they are shown already.</summary>
    static void ShowAttributes<T>()
        where T : MapToolBaseParam, new()
    {
        // Collected before the next line drops them from s_shown. Entries whose nodes are already
        // gone don't count as shown, so the press then shows the objects anew instead of just
        // hiding them.
        List<MapToolBaseParam> known = s_shown.FindAll(static shown => shown is T && shown.Live() is not null);
        s_shown.RemoveAll(shown => shown is T);
        known.ForEach(static shown => shown.Node.Destroy());
        if (known.Count > 0) return;
        // Types other than MapToolGuideParam are filled with environment data, so a further type
        // needs its own branch.
        if (typeof(T) == typeof(MapToolGuideParam))
            foreach (MapAttributeInfo.GuideInfo info in MapAttributeHandler.Instance?.p_MapAttributeInfo?.GuideIter ?? []) Add<MapToolGuideParam>().Load(info);
        else
            foreach (MapEnvironmentInfo.Data data in MapAttributeHandler.Instance?.LoadMapEnvironmentInfo()?.GetEnviIter() ?? [])
                Add<MapToolEnviZoneParam>().Load(data);
        s_shown.ForEach(static shown => shown.DrawGizmos());

        static TParam Add<TParam>()
            where TParam : MapToolBaseParam, new()
        {
            TParam made = new Node(typeof(TParam).Name) { Position = UnitManager.Instance?.PC?.p_Transform.Position ?? default }.Add<TParam>();
            s_shown.Add(made);
            return made;
        }
    }

    static void AddBookmark(string description)
    {
        // Without a player there is no position to keep. Missing cameras are tolerated: the
        // bookmark then has no picture, or a distance of 0, which tells coLook to leave the view
        // alone.
        if (UnitManager.Instance?.PC?.p_Transform is not { } player) return;
        Texture? shot = CameraHandler.Instance?.MainCamera is { } camera ? MapBookmarkObject.Screenshot(camera) : null;
        IFollowTarget? view = CameraHandler.Instance?.CurFollowTargetCam;
        Bookmarks.AddBookMark(new()
        {
            pos = player.Position, rot = view?.GetAngles() ?? default, size = view?.GetBackDistance() ?? 0, zone = Zone, desc = description, shot = shot,
        });
    }

    static void GoTo(MapBookmarkObject.BookMarkInfo mark)
    {
        DevCommandHandler.SendCommand("warp", mark.zone, mark.pos.X, mark.pos.Y, mark.pos.Z);
        // The warp takes effect only after the server has handled it, so the camera is left to a
        // routine that checks once a frame.
        Core.SceneManager.Instance?.StartRoutine(coLook(mark));
    }

    /// <summary>Turns the camera as it was when the bookmark was made, once the player has arrived.</summary>
    static IEnumerator coLook(MapBookmarkObject.BookMarkInfo mark)
    {
        double end = Clock.RealTime + PATIENCE;
        // The zone is compared as well, because the same coordinates can exist in another zone. A
        // distance of exactly NEAR counts as arrived.
        while (Zone != mark.zone || UnitManager.Instance?.PC?.p_Transform is not { } player || Vector3.Distance(player.Position, mark.pos) > NEAR)
        {
            // Gives up if the warp fails or the player goes elsewhere; otherwise the camera might
            // jump much later.
            if (Clock.RealTime > end) yield break;
            yield return null;
        }
        if (CameraHandler.Instance?.CurFollowTargetCam is not { } view || mark.size == 0) yield break;
        view.SetBackDistance(mark.size);
        view.SetRoatePosition(mark.pos, mark.rot);
    }
}
