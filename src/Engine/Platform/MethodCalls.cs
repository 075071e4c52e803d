using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;

namespace Engine.Platform;

/// <summary>Reads from the code of methods which others they call.</summary>
internal sealed class MethodCalls
{
    private const byte LongForm = 0xFE;

    /// <summary>First bytes of the tokens that can mean a method with type parameters.</summary>
    private const int OfType = 0x0A, WithTypes = 0x2B;

    private static readonly OpCode[] Short = new OpCode[256];
    private static readonly OpCode[] Long = new OpCode[256];

    /// <summary>Tokens read before: without open types each always means the same method.</summary>
    private readonly HashSet<(Module, int)> _known = [];

    static MethodCalls()
    {
        foreach (var field in typeof(OpCodes).GetFields())
            if (field.GetValue(null) is OpCode code)
                (code.Size == 1 ? Short : Long)[(byte)code.Value] = code;
    }

    /// <summary>The generic methods that a method calls, with their types. Most are told once, for the first one that calls them.</summary>
    public IEnumerable<MethodBase> GenericOf(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code)
            yield break;
        var module = method.Module;
        var ofType = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var step = code[at] == LongForm ? Long[code[++at]] : Short[code[at]];
            at++;
            if (step.OperandType == OperandType.InlineMethod && BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(at)) is var name && name >> 24 is OfType or WithTypes
                && (ofType is not null || ofMethod is not null || _known.Add((module, name)))
                && module.ResolveMethod(name, ofType, ofMethod) is { } called && (called.IsGenericMethod || called.DeclaringType is { IsGenericType: true }))
                yield return called;
            at += SizeOf(step.OperandType, code, at);
        }
    }

    private static int SizeOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(at)),
        _ => 4,
    };
}
