/*
 * Carries ids of OpenGL objects from finalizers, which run on the garbage collector's thread, to
 * the thread that may call OpenGL. GpuMesh, GpuQuads and GpuTarget hand their ids to Add, and
 * Empty later deletes them in the order in which they came. The concurrent queue is the only
 * shared state, so Add needs no lock.
 */
using System.Collections.Concurrent;
using Raylib_cs;

namespace Ardo.Engine;

/// <summary>OpenGL objects whose owners have been garbage collected. Only the rendering thread may delete them.</summary>
sealed class GpuDeleteQueue
{
    readonly ConcurrentQueue<(Kind Kind, uint Id)> m_waiting = [];

    public enum Kind
    {
        Texture,
        Buffer,
        VertexArray,
        Framebuffer,
        Samples,
    }

    public void Add(Kind kind, uint id) => m_waiting.Enqueue((kind, id));

    public void Empty()
    {
        // Ids that are added while this loop runs are deleted in the same call.
        while (m_waiting.TryDequeue(out var item))
        {
            switch (item.Kind)
            {
                case Kind.Texture:
                    Rlgl.UnloadTexture(item.Id);
                    break;
                case Kind.Buffer:
                    Rlgl.UnloadVertexBuffer(item.Id);
                    break;
                case Kind.VertexArray:
                    Rlgl.UnloadVertexArray(item.Id);
                    break;
                case Kind.Framebuffer:
                    Rlgl.UnloadFramebuffer(item.Id);
                    break;
                case Kind.Samples:
                    Gl.DeleteSamples(item.Id);
                    break;
            }
        }
    }
}
