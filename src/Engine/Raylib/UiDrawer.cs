using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws the interface: one call for each batch, in their order.</summary>
sealed unsafe class UiDrawer
{
    readonly Graphics _graphics;
    readonly SceneDrawer _scene;
    readonly ConditionalWeakTable<UiBatch, GpuQuads> _quads = [];
    readonly uint _indices;

    public UiDrawer(Graphics graphics, SceneDrawer scene)
    {
        (_graphics, _scene) = (graphics, scene);
        var order = new ushort[GpuQuads.MostAtOnce * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < order.Length; i++)
            order[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        Rlgl.EnableVertexArray(Rlgl.LoadVertexArray()); // buffers can only be bound within one
        fixed (ushort* first = order)
            _indices = Rlgl.LoadVertexBufferElement(first, order.Length * sizeof(ushort), false);
    }

    public int Calls { get; private set; }

    public void Draw(CameraView view)
    {
        Calls = 0;
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        foreach (var batch in view.Camera.Batches)
        {
            if (batch.Model != null)
                _scene.DrawModel(view, batch.Model);
            else if (batch.Count >= 4)
                Draw(batch, view.ViewProjection);
            Calls++;
        }
        Rlgl.DisableVertexArray();
        Rlgl.EnableBackfaceCulling();
    }

    void Draw(UiBatch batch, in Matrix4x4 viewProjection)
    {
        var shader = ShaderTable.Find(batch.Material?.Shader ?? "ui");
        var program = _graphics.Program(shader, batch.Material);
        Graphics.Blend(shader.Blend);
        _graphics.Bind(batch.Texture ?? Graphics.White, 0);
        program.SetInt("uTexture", 0);
        program.Set("uViewProjection", viewProjection);
        program.Set("uClip", batch.Clip ?? new Vector4(0, 0, -1, -1));
        if (batch.Clip != null)
        {
            program.Set("uWorldToClip", batch.WorldToClip);
            program.Set("uSoftness", batch.Softness);
            program.SetInt("uHole", batch.Hole ? 1 : 0);
        }
        var gpu = _quads.GetValue(batch, _ => new GpuQuads(_indices, _graphics.Trash));
        gpu.Update(batch);
        gpu.Draw(batch.Count);
    }
}
