namespace Ardo.DevTools;

/// <summary>Views of a map that its authors come back to.</summary>
public sealed class MapBookmarkObject : Component
{
    public List<BookMarkInfo?> bookmark = [];

    public void AddBookMark(BookMarkInfo info)
    {
        if (bookmark.Contains(info)) Log.Warning($"{info.desc} is already exist");
        else bookmark.Add(info);
    }

    public int GetCount() => bookmark.Count;

    /// <summary>An empty place is taken out of the list.</summary>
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

    /// <summary>What a camera sees now.</summary>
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

    /// <summary>Two are the same only when they are one object.</summary>
    public sealed class BookMarkInfo
    {
        public Vector3 pos;
        public int zone;

        /// <summary>A preview; none without a camera.</summary>
        public Texture? shot;
        public string desc = "";
    }
}
