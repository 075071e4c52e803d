Console.WriteLine("Usage: benchmarks NAME");
