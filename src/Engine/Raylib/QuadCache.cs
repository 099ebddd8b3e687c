using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>Draws batches of quads, and caches them in graphics memory.</summary>
sealed unsafe class QuadCache
{
    readonly ConditionalWeakTable<UiBatch, GpuQuads> m_copies = [];
    readonly GpuDeleteQueue m_trash;
    readonly uint m_indices;

    /// <summary>Cached, since passing the lambda directly would allocate a delegate for each draw.</summary>
    readonly ConditionalWeakTable<UiBatch, GpuQuads>.CreateValueCallback m_newCopy;

    public QuadCache(GpuDeleteQueue trash)
    {
        m_trash = trash;
        m_newCopy = _ => new GpuQuads(m_indices, m_trash);
        var order = new ushort[GpuQuads.MostAtOnce * 6];
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < order.Length; i++)
            order[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        Rlgl.EnableVertexArray(Rlgl.LoadVertexArray()); // An index buffer can only be bound while a vertex array is.
        fixed (ushort* first = order)
            m_indices = Rlgl.LoadVertexBufferElement(first, order.Length * sizeof(ushort), false);
    }

    public void Draw(UiBatch batch)
    {
        var copy = m_copies.GetValue(batch, m_newCopy);
        copy.Update(batch);
        copy.Draw(batch.Count);
    }
}
