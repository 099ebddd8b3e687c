using ardo_define;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

// Lists, screen shapes, and how much of the effects is shown.
public static partial class CommonFunc
{
    const float SCROLL_STRENGTH = 10;

    static readonly List<Vector3> sPositions = [];
    static readonly List<Vector3> sProjectedPositions = [];

    /// <summary>Glides to a row of a recycling list.</summary>
    public static void JumpScroll(ScrollView? scrollObject, UIReuseGrid? grid, int index, bool bCenter = false, Action? onFinished = null)
    {
        if (scrollObject.Live() is null || grid.Live() is null) return;
        Panel panel = scrollObject!.panel;
        if ((int)panel.Height / Math.Max(1, grid!.m_cellHeight) >= grid.MaxCellCount)
        {
            onFinished?.Invoke();
            return;
        }
        float offset = bCenter ? (panel.FinalClip.Height - grid.m_cellHeight) * 0.5f : 0;
        scrollObject.SpringTo(
            new(scrollObject.Node.LocalPosition.X, grid.m_padding + (index * grid.m_cellHeight) - offset, 0), SCROLL_STRENGTH, onFinished);
    }

    /// <summary>Glides until the selected row of a list is in view, the last ones with all that follow.</summary>
    public static void ResetScrollViewPosition(
        ScrollView? scrollObject, float fCellHeight, float fPadding, int nListCount, int nSelectedIndex, Action? onFinished = null)
    {
        if (scrollObject.Live() is null) return;
        float height = scrollObject!.panel.Height;
        int visible = (int)MathF.Floor(height / fCellHeight);
        if (visible >= nListCount)
        {
            onFinished?.Invoke();
            return;
        }
        // On the last page the end of the list stands at the lower edge.
        float offset = visible >= nListCount - nSelectedIndex ? (nListCount * fCellHeight) - height : nSelectedIndex * fCellHeight;
        Vector3 place = scrollObject.Node.LocalPosition;
        scrollObject.SpringTo(new(place.X, offset + place.Y + fPadding, 0), SCROLL_STRENGTH, onFinished);
    }

    /// <summary>Spreads items along a strip: in its middle when they fit, else from its left edge.</summary>
    public static void RepositionHorizontal<T>(ScrollView? scrollView, IReadOnlyList<T>? listItems, float gapX, int itemSize)
        where T : Component
    {
        if (listItems is null || scrollView.Live() is null) return;
        float width = scrollView!.panel.Width;
        float start = width > listItems.Count * gapX ? -0.5f * gapX * (listItems.Count - 1) : (itemSize * 0.5f) - (width * 0.5f) + 1;
        for (int i = 0; i < listItems.Count; i++)
        {
            Node item = listItems[i].Node;
            item.LocalPosition = item.LocalPosition with { X = start + (i * gapX) };
        }
    }

    /// <summary>How much a picture of this shape must grow in width or height to cover the screen.</summary>
    public static Vector2 GetScreenAspcectRate(float width, float height)
    {
        float design = width / height, screen = Device.ScreenSize.X / Device.ScreenSize.Y;
        Debug.Log("[test] GetScreenAspcectRate : ", design, " ", screen);
        return design > screen ? new(design / screen, 1) : design < screen ? new(1, screen / design) : Vector2.One;
    }

    public static Rect GetFullRect() => new(0, 0, 1, 1);

    /// <summary>Whether the screen has edges that a window's parts must avoid; desktops have none.</summary>
    public static bool IOSXCheck() => false;

    public static float IOSXSafeX() => Device.SafeArea.X;

    public static float IOSXSafeWidth() => Device.SafeArea.Width - Device.SafeArea.X;

    /// <summary>The points of the world that lie at the middle and the corners of a box's outline on the screen.</summary>
    public static void CalculateProjectedCenter(
        Vector3 min, Vector3 size, out Vector3 resultCenter, out Vector3 resultMin, out Vector3 resultMax, Camera targetCamera)
    {
        sPositions.Clear();
        sProjectedPositions.Clear();
        for (int corner = 0; corner < 8; corner++)
            sPositions.Add(min + (size * new Vector3(corner & 1, corner >> 1 & 1, corner >> 2)));
        foreach (Vector3 position in sPositions) sProjectedPositions.Add(targetCamera.ToScreen(position));
        Vector3 low = sProjectedPositions.Aggregate(Vector3.Min), high = sProjectedPositions.Aggregate(Vector3.Max);
        resultCenter = targetCamera.ToWorld((low + high) / 2);
        resultMin = targetCamera.ToWorld(low);
        resultMax = targetCamera.ToWorld(high);
    }

    /// <summary>Whose effects the player wants to see where he is now.</summary>
    public static OPTION_STATE GetCurrentEffectState()
    {
        if (DataManager.Instance.Known<Data.World>()?.ZoneMetaData is not { } zone) return OPTION_STATE.eEnd;
        SystemOption options = DataManager.Instance.Access<SystemOption>();
        return zone.Type switch
        {
            AreaType_e.GuildWar or AreaType_e.TerritoryWar => options.UseRaidEffect,
            AreaType_e.Dungeon => options.UseTimeSpaceEffect,
            AreaType_e.Colosseum => options.UseColosseumEffect,
            _ => options.UseAllEffect,
        };
    }
}
