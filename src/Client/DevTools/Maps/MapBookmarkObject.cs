namespace Ardo.DevTools;

/// <summary>Bookmarked positions in a map for map authors.</summary>
public sealed class MapBookmarkObject : Component
{
    public List<BookMarkInfo?> bookmark = [];

    public void AddBookMark(BookMarkInfo info)
    {
        if (bookmark.Contains(info)) Log.Warning($"{info.desc} is already exist");
        else bookmark.Add(info);
    }

    public int GetCount() => bookmark.Count;

    /// <summary>Returns the bookmark at an index, or null. Removes an entry that is null from the list.</summary>
    public BookMarkInfo? GetAt(int idx)
    {
        if (IsOver(idx)) return null;
        if (bookmark[idx] is { } info) return info;
        bookmark.RemoveAt(idx);
        return null;
    }

    public void RemoveAt(int idx)
    {
        if (!IsOver(idx)) bookmark.RemoveAt(idx);
    }

    /// <summary>Renders a camera's current view to a texture.</summary>
    public static Texture Screenshot(Camera camera)
    {
        (int width, int height) = ((int)(Device.ScreenSize.X * camera.Rect.Width), (int)(Device.ScreenSize.Y * camera.Rect.Height));
        Log.Info($"w : {width}, h : {height}");
        RenderTexture? usual = camera.Target;
        RenderTexture shot = camera.Target = new(width, height, 32);
        camera.Render();
        camera.Target = usual;
        return shot.Read();
    }

    bool IsOver(int idx)
    {
        if (idx >= 0 && idx < bookmark.Count) return false;
        Log.Warning($"{idx} is over idx");
        return true;
    }

    /// <summary>A class instead of a record, because bookmarks are compared by reference.</summary>
    public sealed class BookMarkInfo
    {
        public Vector3 pos;

        /// <summary>The camera's angles in degrees, and its distance from the player in metres.</summary>
        public Vector3 rot;
        public float size;
        public int zone;

        /// <summary>Preview picture; null without a camera.</summary>
        public Texture? shot;
        public string desc = "";
    }
}
