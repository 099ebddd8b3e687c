/*
 * Draws a camera's UI batches in list order: those with a model go to the ModelDrawer, the others
 * are drawn as textured quads with their own shader, blending and optional clipping.
 */
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws the UI, with one draw call per batch.</summary>
sealed class UiDrawer
{
    readonly Graphics m_graphics;
    readonly ModelDrawer m_models;

    public UiDrawer(Graphics graphics, ModelDrawer models)
    {
        (m_graphics, m_models) = (graphics, models);
    }

    public void Draw(CameraView view)
    {
        // Without the depth test, a later batch covers earlier ones, so the order of the batches
        // decides what is on top.
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        foreach (var batch in view.Camera.Batches)
        {
            // Caught per batch, so that one failing batch is logged and the rest still appear.
            try
            {
                if (batch.Model != null)
                    m_models.Draw(view, batch.Model);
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
        // The uniforms for clipping are set below under the same condition that selects the CLIP
        // variant.
        var program = m_graphics.Programs.Find(shader, batch.Material, batch.Clip == null ? null : "CLIP");
        Graphics.Blend(shader.Blend);
        m_graphics.Bind(batch.Texture ?? Graphics.White, 0, inWindow: true);
        // Must match the slot 0 passed to Bind.
        program.SetInt("uTexture", 0);
        program.Set("uViewProjection", viewProjection);
        if (batch.Clip is { } clip)
        {
            program.Set("uClip", clip);
            program.Set("uWorldToClip", batch.WorldToClip);
            program.Set("uSoftness", batch.Softness);
            program.SetInt("uHole", batch.Hole ? 1 : 0);
        }
        m_graphics.Quads.Draw(batch);
    }
}
