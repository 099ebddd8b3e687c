using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws the interface: one call for each batch, in their order.</summary>
sealed class UiDrawer
{
    readonly Graphics _graphics;
    readonly SceneDrawer _scene;

    public UiDrawer(Graphics graphics, SceneDrawer scene)
    {
        (_graphics, _scene) = (graphics, scene);
    }

    public void Draw(CameraView view)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        foreach (var batch in view.Camera.Batches)
        {
            try
            {
                if (batch.Model != null)
                    _scene.DrawModel(view, batch.Model);
                else if (batch.Count >= 4)
                    Draw(batch, view.ViewProjection);
            }
            catch (Exception e)
            {
                Log.Fault(e, batch.Model, "drawing the interface");
            }
        }
        Rlgl.DisableVertexArray();
        Rlgl.EnableBackfaceCulling();
    }

    void Draw(UiBatch batch, in Matrix4x4 viewProjection)
    {
        var shader = ShaderTable.Find(batch.Material?.Shader ?? "ui");
        var program = _graphics.Programs.Find(shader, batch.Material, batch.Clip == null ? null : "CLIP");
        Graphics.Blend(shader.Blend);
        _graphics.Bind(batch.Texture ?? Graphics.White, 0);
        program.SetInt("uTexture", 0);
        program.Set("uViewProjection", viewProjection);
        if (batch.Clip is { } clip)
        {
            program.Set("uClip", clip);
            program.Set("uWorldToClip", batch.WorldToClip);
            program.Set("uSoftness", batch.Softness);
            program.SetInt("uHole", batch.Hole ? 1 : 0);
        }
        _graphics.Quads.Draw(batch);
    }
}
