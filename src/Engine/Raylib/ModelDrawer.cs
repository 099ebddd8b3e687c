using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws the 3D models that the UI shows. With a graphics card their edges are as smooth as those of the world.</summary>
sealed class ModelDrawer(Graphics graphics, SceneDrawer scene, PostDrawer post)
{
    /// <summary>Extra pixels around a model for its smooth edges.</summary>
    const int Margin = 2;

    static readonly PostEffects s_none = new();

    /// <summary>The target into which models are drawn first. It is as large as the camera's target, so that the same coordinates apply to both.</summary>
    GpuTarget? m_picture;

    public void Draw(CameraView view, Node model)
    {
        if (!graphics.PerPixelLighting)
        {
            scene.DrawModel(view, model);
            return;
        }
        var area = view.Camera.PixelRect;
        var target = view.Camera.Target is { } texture ? graphics.Target(texture) : null;
        if (PartOf(view, model, area) is not var (left, bottom, right, top))
            return;
        var (width, height) = ((int)area.Right, (int)area.Top);
        if (m_picture?.Width != width || m_picture.Height != height)
            m_picture = new GpuTarget(width, height, true, graphics.Trash, Graphics.Samples);

        // Start with what the target already shows there, so that transparent and additive parts of the model blend with it.
        m_picture.Take(target, left, bottom, right, top);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, bottom, right - left, top - bottom);
        post.Draw(m_picture, s_none, m_picture, new Rect(0, 0, width, height));
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        scene.DrawModel(view, model);
        Rlgl.DisableScissorTest();
        m_picture.Give(target, left, bottom, right, top);
        Graphics.Use(target);
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>Returns the area in pixels that a model may cover, or null if it is out of view.</summary>
    static (int Left, int Bottom, int Right, int Top)? PartOf(CameraView view, Node model, Rect area)
    {
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var item in view.ItemsOf(model))
        {
            var box = item.Renderer.Bounds.In(view.ViewProjection); // UI cameras are orthographic, so transforming the box is exact.
            least = Vector2.Min(least, new Vector2(box.Min.X, box.Min.Y));
            most = Vector2.Max(most, new Vector2(box.Max.X, box.Max.Y));
        }
        var half = new Vector2(area.Width, area.Height) / 2;
        var (from, to) = (area.Center + least * half, area.Center + most * half);
        int left = (int)Math.Clamp(from.X - Margin, area.X, area.Right);
        int right = (int)Math.Clamp(to.X + Margin, area.X, area.Right);
        int bottom = (int)Math.Clamp(from.Y - Margin, area.Y, area.Top);
        int top = (int)Math.Clamp(to.Y + Margin, area.Y, area.Top);
        return left < right && bottom < top ? (left, bottom, right, top) : null;
    }
}
