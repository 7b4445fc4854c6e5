/*
 * Reads types and their IL through reflection to find which types each one names or has created.
 * Of gathers what signatures, fields, attributes and constraints show, and adds what Named finds
 * in method bodies; Parts then breaks each result down to plain types and generic definitions.
 * MadeBy is narrower and reports only types whose constructor is needed. Both rest on Members,
 * which walks the instructions and resolves their tokens.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Tests;

/// <summary>Tells from the compiled code which type uses which.</summary>
static class Uses
{
    /// <summary>
    /// Inherited members are left out, so a use is reported for the type that declares it.
    /// </summary>
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Value is a signed short, so a two-byte code is negative. The mask turns -511 into 0xFE01,
    /// the form that Members looks up.
    /// </summary>
    static readonly Dictionary<int, OpCode> codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value & 0xFFFF);

    /// <summary>
    /// GetMethods leaves out constructors, so they are added here, static ones too.
    /// </summary>
    public static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All));

    /// <summary>Constants are written into their users, and leave no trace of where they came from.</summary>
    public static bool HoldsOnlyConstants(Type type) =>
        type is { IsAbstract: true, IsSealed: true } && type.GetFields(All).Length > 0 && type.GetMembers(All).All(member => member is FieldInfo { IsLiteral: true } or Type);

    /// <summary>All types that a type names, and the method that does it, or else the type itself.</summary>
    public static IEnumerable<(MemberInfo By, Type Type)> Of(Type type)
    {
        var ofType = new[] { type.BaseType, type.DeclaringType }.Concat(type.GetInterfaces()).Concat(type.GetFields(All).Select(field => field.FieldType))
            .Concat(type.GetMembers(All).Append(type).SelectMany(Marks)).Concat(Limits(type.GetGenericArguments())).Select(used => ((MemberInfo)type, used));
        var ofMethods = from method in MethodsOf(type)
                        from used in method.GetParameters().Select(parameter => parameter.ParameterType).Append((method as MethodInfo)?.ReturnType)
                            .Concat(method.IsGenericMethod ? Limits(method.GetGenericArguments()) : []).Concat(Named(method))
                        select ((MemberInfo)method, used);
        // Nulls, such as the return type of a constructor or the base of an interface, are still
        // among the uses here. Parts drops them.
        return from use in ofType.Concat(ofMethods) from part in Parts(use.Item2) select (use.Item1, part);
    }

    /// <summary>All types that a type has made for it: such a use needs their constructor.</summary>
    public static IEnumerable<Type> MadeBy(Type type) =>
        from method in MethodsOf(type)
        from member in Members(method)
        from made in Made(member.DeclaringType).Concat(member is ConstructorInfo ? [member.DeclaringType!] : []).Concat(member is MethodInfo { IsGenericMethod: true } generic ? Made(generic.GetGenericMethodDefinition().GetGenericArguments(), generic.GetGenericArguments()) : [])
        where !made.IsGenericParameter
        select made.IsGenericType ? made.GetGenericTypeDefinition() : made;

    static IEnumerable<Type> Made(Type? type) => type is { IsGenericType: true } ? Made(type.GetGenericTypeDefinition().GetGenericArguments(), type.GetGenericArguments()) : [];

    /// <summary>
    /// A generic with a new() constraint can create its argument while its own code names only T.
    /// So for Pool&lt;Foo&gt;, where T must have new(), the pair (T, Foo) yields Foo.
    /// </summary>
    static IEnumerable<Type> Made(Type[] parameters, Type[] arguments) =>
        parameters.Zip(arguments).Where(pair => pair.First.GenericParameterAttributes.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint)).Select(pair => pair.Second);

    /// <summary>
    /// Dictionary&lt;string, Foo[]&gt; gives string, Foo and Dictionary&lt;,&gt;. Generic
    /// parameters give nothing, as they name no real type.
    /// </summary>
    static IEnumerable<Type> Parts(Type? type)
    {
        if (type is null || type.IsGenericParameter) return [];
        if (type.HasElementType) return Parts(type.GetElementType());
        return type.IsGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type.GetGenericTypeDefinition()) : [type];
    }

    static IEnumerable<Type> Limits(Type[] arguments) =>
        arguments.Where(argument => argument.IsGenericParameter).SelectMany(argument => argument.GetGenericParameterConstraints());

    static IEnumerable<Type?> Marks(MemberInfo member) =>
        member.GetCustomAttributesData().SelectMany(mark => mark.ConstructorArguments.SelectMany(TypesIn).Append(mark.AttributeType));

    /// <summary>
    /// typeof(Foo) gives Foo itself and an enum value gives its enum, since the raw value is only a
    /// number. Arrays come as a list of arguments and are searched one by one.
    /// </summary>
    static IEnumerable<Type?> TypesIn(CustomAttributeTypedArgument argument) =>
        argument.Value is IEnumerable<CustomAttributeTypedArgument> many ? many.SelectMany(TypesIn) : [argument.Value as Type ?? argument.ArgumentType];

    /// <summary>Lists the types that the instructions of a method name.</summary>
    static IEnumerable<Type?> Named(MethodBase method)
    {
        // Abstract methods have no body and so no locals.
        foreach (var local in method.GetMethodBody()?.LocalVariables ?? []) yield return local.LocalType;
        foreach (var member in Members(method))
        {
            // A token may stand for a type itself. Its DeclaringType would be the outer type or
            // null.
            yield return member as Type ?? member.DeclaringType;
            if (member is MethodInfo { IsGenericMethod: true } generic)
                foreach (var argument in generic.GetGenericArguments()) yield return argument;
        }
    }

    static IEnumerable<MemberInfo> Members(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        // Tokens in generic code may refer to T, and can be resolved only with the arguments of
        // the type and method around them.
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            // 0xFE announces a two-byte code: FE 01 becomes 0xFE01 and moves on by two, while 2A
            // stays 0x2A and moves on by one.
            var value = code[at++] is 0xFE ? 0xFE00 | code[at++] : code[at - 1];
            var operand = codes[value].OperandType;
            // Only these operands are tokens of members. Strings and signatures have tokens as
            // well, but ResolveMember can't take them.
            if (operand is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
            // The step must match the operand exactly, or the next operand byte would be read as
            // an instruction. A switch holds a count and that many targets of four bytes: three
            // targets take 4 + 4 * 3 = 16.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
